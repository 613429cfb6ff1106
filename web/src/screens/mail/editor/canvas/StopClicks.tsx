import type { ComponentProps } from 'react'

/** Wraps controls in the canvas, so that a click on them doesn't change which block is selected. */
export const StopClicks = (props: ComponentProps<'div'>) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: the handler only stops clicks from bubbling.
  // biome-ignore lint/a11y/useKeyWithClickEvents: the handler only stops clicks from bubbling.
  <div onClick={(event) => event.stopPropagation()} {...props} />
)
