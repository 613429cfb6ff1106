/*
 * Provides the font files that the text layers of a canvas need for drawing their glyphs. The hook
 * compares the layers' font keys with the fonts loaded so far, finds a URL for each missing one
 * and downloads it. System fonts come from the build, library fonts from a server operation and
 * the others from the workspace's uploads. URLs and files are cached for the whole page, so
 * several components share one download.
 */
import { useEffect, useEffectEvent, useReducer, useState } from 'react'
import type { GlyphFonts } from '../../../../shared/media/canvas/compositionSvg.ts'
import {
  glyphFontKey,
  isLibraryFont,
  isSystemFont,
  systemFontFile,
} from '../../../../shared/media/canvas/fonts.ts'
import type { GlyphFont } from '../../../../shared/media/canvas/glyphFont.ts'
import type { TextLayer } from '../../../../shared/media/canvas/layers.ts'
import { i18nError } from '../../i18n/errorText.ts'
import { isOffline } from '../../utils/isOffline.ts'
import { ensureLibraryFont, type UploadedFonts } from './fonts.ts'

/** URLs of the font files for "sans-serif" and "serif", which are part of the build. */
const SYSTEM_FILES = import.meta.glob<string>(
  '../../../../node_modules/@expo-google-fonts/{open-sans,source-serif-4}/{400Regular,600SemiBold,700Bold,800ExtraBold}{,_Italic}/*.ttf',
  { query: '?url', import: 'default', eager: true },
)

/**
 * Stores the promise instead of the result, so calls made during a download share it. A failed
 * answer is removed and the next call fetches again, while the callers so far still get the error.
 */
function cacheByKey<Answer>(fetch: (key: string) => Promise<Answer>): (key: string) => Promise<Answer> {
  const answers = new Map<string, Promise<Answer>>()
  return (key) => {
    const known = answers.get(key)
    if (known) return known
    const answer = fetch(key)
    answers.set(key, answer)
    answer.catch(() => answers.delete(key))
    return answer
  }
}

const loadFontFile = cacheByKey(async (url): Promise<GlyphFont> => {
  try {
    const [{ wrapFont }, response] = await Promise.all([
      import('../../../../shared/media/canvas/glyphFont.ts'),
      // The browser may have cached a response without CORS headers, so try again without the cache.
      fetch(url).catch(() => fetch(url, { cache: 'reload' })),
    ])
    // `fetch` rejects only if there is no response, so a status such as 404 must be checked here.
    if (!response.ok) throw new Error(`Font download failed (${response.status})`)
    return wrapFont(new Uint8Array(await response.arrayBuffer()))
  } catch (error) {
    throw i18nError(isOffline() ? 'error.unreachable' : 'canvas.fontUnread', String(error))
  }
})

/** The key comes from `glyphFontKey`, such as "g:Lora:700". */
const libraryUrl = cacheByKey(async (key) => {
  // "g:Lora:700" gives the family "Lora" and the weight 700.
  const [, family = '', weight] = key.split(':')
  return (await ensureLibraryFont({ family, weight: Number(weight) })).url
})

/**
 * Undefined if the font has no URL, for example an upload that is not in `byId`. The layer's font
 * then stays missing without an error.
 */
function findFontUrl(
  layer: TextLayer,
  { byId }: Pick<UploadedFonts, 'byId'>,
): string | Promise<string> | undefined {
  const { font, weight, italic } = layer
  if (isSystemFont(font)) {
    const file = systemFontFile(font, weight, italic)
    return Object.entries(SYSTEM_FILES).find(([path]) => path.endsWith(file))?.[1]
  }
  return isLibraryFont(font) ? libraryUrl(glyphFontKey(layer)) : byId[font]?.url
}

export function useGlyphFonts(texts: TextLayer[], uploadedFonts: Pick<UploadedFonts, 'byId'>) {
  const [fonts, setFonts] = useState<GlyphFonts>({})
  const [failure, setFailure] = useState<unknown>()
  const [retryCount, retry] = useReducer((count: number) => count + 1, 0)
  // Layers with the same key need the same file, so one of them is enough.
  const missing = new Map(texts.map((layer) => [glyphFontKey(layer), layer]))
  for (const key of Object.keys(fonts)) missing.delete(key)
  // Contains the URLs of uploaded fonts, so that the effect runs again when a missing font gets
  // its URL.
  const missingKeys = [...missing]
    .map(([key, layer]) => `${key} ${uploadedFonts.byId[layer.font]?.url ?? ''}`)
    .join()

  // As an effect event it sees the latest layers and uploads without being a dependency of the
  // effect.
  const loadMissing = useEffectEvent((isCurrent: () => boolean) => {
    setFailure(undefined)
    for (const [key, layer] of missing) {
      // Each font loads on its own, so one that fails doesn't hold up the others.
      void (async () => {
        try {
          const url = await findFontUrl(layer, uploadedFonts)
          const font = url && (await loadFontFile(url))
          // Needs no `isCurrent` check, because a loaded font stays valid in later rounds. An
          // error from an old round could hide the state of the new one.
          if (font) setFonts((known) => ({ ...known, [key]: font }))
        } catch (error) {
          if (isCurrent()) setFailure(error)
        }
      })()
    }
  })

  // biome-ignore lint/correctness/useExhaustiveDependencies(retryCount): each new round retries the failed downloads.
  useEffect(() => {
    if (!missingKeys) return
    let isCurrent = true
    loadMissing(() => isCurrent)
    window.addEventListener('online', retry)
    return () => {
      isCurrent = false
      window.removeEventListener('online', retry)
    }
  }, [missingKeys, retryCount])

  // An old failure is hidden once no font is missing.
  return { fonts, isReady: missing.size === 0, failure: missingKeys && failure, retry }
}
