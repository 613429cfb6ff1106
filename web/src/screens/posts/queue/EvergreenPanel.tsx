/*
 * Stacks the evergreen settings above the list of evergreen posts, handing both cards the same
 * props unchanged.
 */
import { EvergreenPostsCard } from './EvergreenPostsCard.tsx'
import { EvergreenSettingsCard } from './EvergreenSettingsCard.tsx'
import type { EvergreenPanelProps } from './evergreenPanelProps.ts'

export function EvergreenPanel(props: EvergreenPanelProps) {
  return (
    <>
      <EvergreenSettingsCard {...props} />
      <EvergreenPostsCard {...props} />
    </>
  )
}
