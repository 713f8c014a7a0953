# Everything under assets/ is text; the build turns it into what the game loads.
