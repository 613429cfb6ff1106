import { Loading } from './Loading.tsx'

interface FullScreenSpinnerProps {
  label?: string
}

/** Stands in for a screen while a guard waits or the screen's module is fetched. */
export function FullScreenSpinner({ label }: FullScreenSpinnerProps) {
  return (
    <div className="bm-centre">
      <Loading size="lg" label={label} />
    </div>
  )
}
