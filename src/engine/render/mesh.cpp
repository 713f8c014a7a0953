/*
 * Keeps a mesh's data and brings it to OpenGL when it is first asked for. setData() needs no
 * context: it only stores and marks the change, and vertexArray() uploads later.
 */
#include "engine/render/mesh.h"
#include <stdexcept>
#include <epoxy/gl.h>

namespace engine {

Mesh::Mesh(MeshData data) { setData(std::move(data)); }

void Mesh::setData(MeshData data) {
    // Checked before anything is stored, so after a throw the old data and bounds still stand.
    for (uint16_t i : data.indices)
        if (i >= data.vertices.size()) throw std::runtime_error("a mesh names a vertex that it hasn't");
    data_ = std::move(data);
    bounds_ = data_.bounds();
    changed_ = true;
}

uint32_t Mesh::vertexArray() {
    if (!vertexArray_.made()) {
        // Using the name makes it, so this block runs once. The vertex array remembers the index
        // buffer, which is why the upload below binds only the array buffer again.
        glBindVertexArray(vertexArray_);
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer_);
        auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
        for (int i = 0; i < 5; ++i) glEnableVertexAttribArray(i);
        glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(MeshVertex), at(offsetof(MeshVertex, position)));
        glVertexAttribPointer(1, 3, GL_BYTE, true, sizeof(MeshVertex), at(offsetof(MeshVertex, normal)));
        glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(MeshVertex), at(offsetof(MeshVertex, color)));
        // Reads bone and plain, which lie side by side, as whole numbers: 255 arrives as 255 and
        // not as 1.
        glVertexAttribIPointer(3, 2, GL_UNSIGNED_BYTE, sizeof(MeshVertex), at(offsetof(MeshVertex, bone)));
        glVertexAttribPointer(4, 2, GL_FLOAT, false, sizeof(MeshVertex), at(offsetof(MeshVertex, uv)));
    }
    if (changed_) {
        changed_ = false;
        glBindVertexArray(vertexArray_);
        glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer_);
        glBufferData(GL_ARRAY_BUFFER, data_.vertices.size() * sizeof(MeshVertex), data_.vertices.data(), GL_STATIC_DRAW);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, data_.indices.size() * 2, data_.indices.data(), GL_STATIC_DRAW);
    }
    return vertexArray_;
}

}  // namespace engine
