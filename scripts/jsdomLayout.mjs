/** jsdom computes no layout, so it lacks these APIs or returns 0. */
globalThis.ResizeObserver = class {
  observe() {}
  disconnect() {}
}
Element.prototype.scrollIntoView = () => {}
Object.defineProperty(Element.prototype, 'clientWidth', { configurable: true, get: () => 600 })
