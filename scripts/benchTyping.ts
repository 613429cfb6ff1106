import type { Locator } from '@playwright/test'

const KEYS = 200

/** Types into a field, and measures how long a key press takes until React has rendered and the layout is done. */
export async function benchTyping(field: Locator): Promise<void> {
  const times = await field.evaluate(async (element: HTMLElement, keys) => {
    element.focus()
    const measured: number[] = []
    for (let key = 0; key < keys; key++) {
      // Replaces the text from time to time, because an `<input>` may have a length limit.
      if (key % 50 === 0 && element instanceof HTMLInputElement) element.select()
      const started = performance.now()
      element.ownerDocument.execCommand('insertText', false, 'nya tider '[key % 10])
      // A rich text editor handles the input asynchronously.
      await new Promise<void>((resolve) => {
        if (!element.isContentEditable) return resolve()
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () => resolve()
        port2.postMessage(0)
      })
      for (const page of new Set([element.ownerDocument, document])) page.body.getBoundingClientRect()
      measured.push(performance.now() - started)
      await new Promise((resolve) => setTimeout(resolve, 30))
    }
    return measured.sort((a, b) => a - b)
  }, KEYS)
  const at = (share: number) => (times[Math.ceil(times.length * share) - 1] ?? 0).toFixed(1)
  console.log(`half of them under ${at(0.5)} ms, 99 % under ${at(0.99)} ms, the slowest ${at(1)} ms`)
}
