import { type CSSProperties, memo, useEffect, useRef, useState } from 'react'
import { useElementWidth } from '../hooks/useElementWidth.ts'
import { useIsNear } from '../hooks/useIsNear.ts'
import { Loading } from '../ui/Loading.tsx'
import { disableLinksAndForms } from './disableLinksAndForms.ts'
import { addFrame, markFrameReady } from './previewFrames.ts'
import './PreviewFrame.css'

/** The page is shown after this time even if some of its images are still loading. */
const LOAD_TIMEOUT_MS = 1500

interface PreviewFrameProps {
  /** The `html` that `renderPage` returns. Empty while there is none. */
  html: string
  /** The layout width in pixels. In a narrower container, the page is scaled down. */
  width?: number
  height?: number
  title: string
  anchor?: string
  /** If false, the preview can't be scrolled or clicked. */
  interactive?: boolean
  className?: string
  style?: CSSProperties
}

export const PreviewFrame = memo(function PreviewFrame({
  html,
  width = 390,
  height = 844,
  title,
  anchor = '',
  interactive = true,
  className = '',
  style,
}: PreviewFrameProps) {
  const box = useRef<HTMLDivElement>(null)
  const isNear = useIsNear(box, { resets: true })
  const [scaledBox, shownWidth] = useElementWidth()
  const size = {
    '--width': `${width}px`,
    '--ratio': height / width,
    '--scale': shownWidth / width || 1,
  } as CSSProperties
  return (
    <div ref={box} className={`bm-page-preview ${className}`.trim()} style={{ ...size, ...style }}>
      <div ref={scaledBox}>
        {isNear && (
          <PreviewFrames
            html={html}
            width={width}
            height={height}
            title={title}
            anchor={anchor}
            interactive={interactive}
          />
        )}
      </div>
    </div>
  )
})

type PreviewFramesProps = Required<
  Pick<PreviewFrameProps, 'html' | 'width' | 'height' | 'title' | 'anchor' | 'interactive'>
>

/** Keeps the previous version visible while the new one is loading. */
function PreviewFrames({ html, width, height, title, anchor, interactive }: PreviewFramesProps) {
  const [frames, setFrames] = useState(() => addFrame([], html))
  const last = frames.at(-1)
  /** The frame that loaded last. Scrolling a frame that is still loading would leave it blank. */
  const loaded = useRef<HTMLIFrameElement>(null)
  const loadingId = last && !last.isReady ? last.id : undefined

  useEffect(() => setFrames((shown) => addFrame(shown, html)), [html])

  useEffect(() => {
    if (loadingId === undefined) return
    const timer = setTimeout(() => setFrames((shown) => markFrameReady(shown, loadingId)), LOAD_TIMEOUT_MS)
    return () => clearTimeout(timer)
  }, [loadingId])

  useEffect(() => scrollToAnchor(loaded.current, anchor), [anchor])

  if (!last) return <Loading />
  return frames.map((frame) => (
    <iframe
      key={frame.id}
      title={title}
      sandbox=""
      srcDoc={disableLinksAndForms(frame.html)}
      width={width}
      height={height}
      inert={!interactive || frame !== last}
      style={{ opacity: frame.isReady || frames.length === 1 ? 1 : 0 }}
      onLoad={({ currentTarget }) => {
        const isNew = loaded.current !== currentTarget
        loaded.current = currentTarget
        // Fires `load` again, in Safari before `replace` returns.
        if (isNew) scrollToAnchor(currentTarget, anchor)
        setFrames((known) => markFrameReady(known, frame.id))
      }}
    />
  ))
}

/** A sandboxed frame can't be scrolled by a script, but its URL can be changed. */
function scrollToAnchor(frame: HTMLIFrameElement | null, anchor: string): void {
  if (anchor) frame?.contentWindow?.location.replace(`about:srcdoc#${anchor}`)
}
