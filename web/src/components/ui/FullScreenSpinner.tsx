import { Loading } from './Loading.tsx'

/** Stands in for a screen while a guard waits or the screen's module is fetched. */
export function FullScreenSpinner() {
  return (
    <div className="bm-centre">
      <Loading size="lg" />
    </div>
  )
}
