import type { ComponentProps } from 'react'

/** What lies on a block, or beside it: presses there don't mean the block. */
export const OwnPresses = (props: ComponentProps<'div'>) => (
  // biome-ignore lint/a11y/noStaticElementInteractions: nothing happens to the presses but that they end here.
  // biome-ignore lint/a11y/useKeyWithClickEvents: keys end where they are pressed anyway.
  <div onClick={(event) => event.stopPropagation()} {...props} />
)
