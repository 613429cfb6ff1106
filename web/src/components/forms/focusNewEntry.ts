/** Sets the focus to the first field of an entry that was just added to a list. */
export function focusNewEntry(entry: Element | null | undefined): void {
  // With a mouse, a field with the focus may be at the lower edge, with the rest of the entry below it.
  if (window.matchMedia('(pointer: fine)').matches) entry?.scrollIntoView({ block: 'nearest' })
  entry?.querySelector<HTMLElement>('textarea, input, select, .bm-tag-add')?.focus()
}
