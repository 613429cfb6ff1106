import { EvergreenPostsCard } from './EvergreenPostsCard.tsx'
import { EvergreenSettingsCard } from './EvergreenSettingsCard.tsx'

export interface EvergreenPanelProps {
  wsId: string
  zone: string
  onError: (error: unknown) => void
}

export function EvergreenPanel(props: EvergreenPanelProps) {
  return (
    <>
      <EvergreenSettingsCard {...props} />
      <EvergreenPostsCard {...props} />
    </>
  )
}
