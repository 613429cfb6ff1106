import { type CSSProperties, memo, useEffect, useRef, useState } from 'react'
import { useIsNear } from '../hooks/useIsNear.ts'
import { useWidth } from '../hooks/useWidth.ts'
import { Loading } from '../ui/Loading.tsx'
import { withHtml, withReady } from './frames.ts'
import { stillPage } from './stillPage.ts'
import './PreviewFrame.css'

/** A picture of the page may take for ever. */
const LONGEST_WAIT_MS = 1500

interface PreviewFrameProps {
  /** A whole page, as `renderPage` draws it for previews; an empty text while there is none. */
  html: string
  /** What the page is laid out for, in pixels. Where there is less room, all of it is smaller. */
  width?: number
  height?: number
  title: string
  /** The place on the page to bring into sight. */
  anchor?: string
  /** Without it the page is only a picture. */
  interactive?: boolean
  className?: string
  style?: CSSProperties
}

/**
 * A page as its visitors see it. Nothing in it runs or leads anywhere, and no server of its pictures hears where they are
 * looked at: such a frame has no address to tell.
 */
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
  const isNear = useIsNear(box, { leaves: true })
  const [screen, shownWidth] = useWidth()
  const size = {
    '--width': `${width}px`,
    '--ratio': height / width,
    '--scale': shownWidth / width || 1,
  } as CSSProperties
  return (
    <div ref={box} className={`bm-page-preview ${className}`.trim()} style={{ ...size, ...style }}>
      <div ref={screen}>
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

/** What was there before stays in sight until its successor has loaded. */
function PreviewFrames({ html, width, height, title, anchor, interactive }: PreviewFramesProps) {
  const [frames, setFrames] = useState(() => withHtml([], html))
  const last = frames.at(-1)
  /** The one on show. Another that is sent to a place while it loads stays white. */
  const loaded = useRef<HTMLIFrameElement>(null)
  const loadingId = last && !last.isReady ? last.id : undefined

  useEffect(() => setFrames((shown) => withHtml(shown, html)), [html])

  useEffect(() => {
    if (loadingId === undefined) return
    const timer = setTimeout(() => setFrames((shown) => withReady(shown, loadingId)), LONGEST_WAIT_MS)
    return () => clearTimeout(timer)
  }, [loadingId])

  useEffect(() => bringIntoSight(loaded.current, anchor), [anchor])

  if (!last) return <Loading />
  return frames.map((frame) => (
    <iframe
      key={frame.id}
      title={title}
      sandbox=""
      srcDoc={stillPage(frame.html)}
      width={width}
      height={height}
      inert={!interactive || frame !== last}
      // Half a page would hide what is still there from before.
      style={{ opacity: frame.isReady || frames.length === 1 ? 1 : 0 }}
      onLoad={({ currentTarget }) => {
        // Going to a place counts as loading too: from then on whoever scrolls stays where they are.
        if (loaded.current !== currentTarget) bringIntoSight(currentTarget, anchor)
        loaded.current = currentTarget
        setFrames((known) => withReady(known, frame.id))
      }}
    />
  ))
}

/** A frame that may run nothing can still be told its address. */
function bringIntoSight(frame: HTMLIFrameElement | null, anchor: string): void {
  if (anchor) frame?.contentWindow?.location.replace(`about:srcdoc#${anchor}`)
}
