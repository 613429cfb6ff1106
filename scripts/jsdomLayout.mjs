/** The tests' browser draws nothing, so it has none of what depends on the layout. */
globalThis.ResizeObserver = class {
  observe() {}
  disconnect() {}
}
Element.prototype.scrollIntoView = () => {}
Object.defineProperty(Element.prototype, 'clientWidth', { configurable: true, get: () => 600 })
