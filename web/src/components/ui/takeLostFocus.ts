/** What had the focus is gone, and this stands in its place; whoever writes elsewhere by now goes on there. */
export function takeLostFocus(element: HTMLElement | null): void {
  if (document.activeElement === document.body) element?.focus({ preventScroll: true })
}
