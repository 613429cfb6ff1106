/*
 * Tells that something is loading, with a polite status for screen readers and a drawing in one of
 * two sizes. Both drawings slide the same wave behind a fixed clip, so that it seems to flow on
 * without end.
 */
import { type ComponentProps, useId } from 'react'
import { useT } from '../../i18n/useT.ts'
import './Loading.css'

interface LoadingProps extends ComponentProps<'div'> {
  size?: 'sm' | 'lg'
  label?: string
}

export function Loading({ size = 'sm', label, className = '', ...others }: LoadingProps) {
  const { t } = useT()
  return (
    <div
      role="status"
      aria-live="polite"
      className={`bm-loading bm-loading-${size} ${className}`.trim()}
      {...others}
    >
      {size === 'lg' ? <LandscapeTile /> : <WaveLine />}
      <span>{label ?? t('app.loading')}</span>
    </div>
  )
}

/**
 * A wave that repeats every 26 units. The CSS animation `bm-wave` moves it by as much, so that it starts again without
 * a jump.
 */
const WAVE = 'q6.5 -5 13 0 t13 0 t13 0 t13 0 t13 0 t13 0'

function WaveLine() {
  // A generated id keeps several signs on one page from sharing a clip. The clip is on the group,
  // because on the moving path it would move along.
  const clip = useId()
  return (
    <svg width="22" height="12" viewBox="0 0 22 12" aria-hidden="true" focusable="false">
      <clipPath id={clip}>
        <path d="M0 0h22v12H0z" />
      </clipPath>
      <g clipPath={`url(#${clip})`}>
        <path
          className="bm-wave"
          d={`M0 6 ${WAVE}`}
          fill="none"
          stroke="var(--accent)"
          strokeWidth="2.5"
          strokeLinecap="round"
        />
      </g>
    </svg>
  )
}

/**
 * The clip spans x 6 to 58, which is 52 units. The wave's six arcs of 13 make 78, which leaves
 * just the 26 units that the animation moves it by.
 */
function LandscapeTile() {
  const clip = useId()
  return (
    <svg width="56" height="56" viewBox="0 0 64 64" aria-hidden="true" focusable="false">
      <rect width="64" height="64" rx="14" fill="#0f2a3a" />
      <rect className="bm-tile-edge" x="0.5" y="0.5" width="63" height="63" rx="13.5" />
      <circle cx="46" cy="14" r="5" fill="#f4b860" />
      <path
        fill="#1f6f8b"
        d="M6 40 17.6 24.6a3 3 0 0 1 4.7 0l5.3 6.9 5.6-8.4a3 3 0 0 1 5 0l4.6 7 1.9-2.3a2.6 2.6 0 0 1 4 0L58 40z"
      />
      <clipPath id={clip}>
        <path d="M6 40h52v4a14 14 0 0 1-14 14H20A14 14 0 0 1 6 44z" />
      </clipPath>
      <g clipPath={`url(#${clip})`}>
        <path className="bm-wave" fill="#8fc8dc" d={`M6 45 ${WAVE} V64H6z`} />
      </g>
    </svg>
  )
}
