/**
 * Passes on a workspace id, time zone and error callback.
 */
export interface EvergreenPanelProps {
  wsId: string
  zone: string
  onError: (error: unknown) => void
}
