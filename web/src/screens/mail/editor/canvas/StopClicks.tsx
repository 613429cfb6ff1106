import type { ComponentProps } from 'react'

/** Keeps clicks on controls in the canvas from also selecting or deselecting a block. */
export const StopClicks = (props: ComponentProps<'div'>) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: the handler only stops clicks from bubbling.
  // biome-ignore lint/a11y/useKeyWithClickEvents: the handler only stops clicks from bubbling.
  <div onClick={(event) => event.stopPropagation()} {...props} />
)
