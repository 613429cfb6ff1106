import type { BrandOperations } from '../../../shared/brand/operations.ts'
import type { Media } from '../../../shared/media/media.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { type IsWanted, newId, setRecord } from '../../documents/records.ts'
import { languageOf, postLanguageOf } from '../../language.ts'
import { findOriginal, prepareMedia } from '../../media/prepareMedia.ts'
import { findWebsite } from '../../platforms/websites/websites.ts'
import { aiUseWrites } from '../apps/aiUsage.ts'
import { type Call, type OperationsOf, refuse, requireEditor } from '../call.ts'
import { draftVoice } from './draftVoice.ts'
import { extractBrandStyle } from './extractBrandStyle.ts'
import { listBestPosts } from './listBestPosts.ts'
import { loadWebPage } from './loadWebPage.ts'
import { drawLogo, readLogo } from './logo.ts'
import { readWebsiteTexts } from './readWebsiteTexts.ts'

const REFUSALS = {
  en: {
    offline: 'This local copy has no internet. Web sites that you can read here are listed at',
    logo: 'This logo cannot be read. Save it as a PNG, upload it under Media, and pick it there.',
    posts:
      'There are no published posts to read yet. Connect Instagram or Facebook, or write your web address above.',
  },
  sv: {
    offline: 'Den här lokala kopian har inget internet. Webbplatser som går att läsa här finns på',
    logo: 'Det går inte att läsa logotypen. Spara den som PNG, ladda upp den under Media och välj den där.',
    posts:
      'Det finns inga publicerade inlägg att läsa än. Anslut Instagram eller Facebook, eller skriv din webbadress här ovanför.',
  },
}

const refusalsFor = (call: Call, workspace: string) => REFUSALS[languageOf(call.records, workspace)]

function refuseAddress(call: Call, workspace: string): never {
  refuse(`${refusalsFor(call, workspace).offline} ${call.origin}/local/websites`)
}

/** The `source` of an imported logo in the media library. */
const SOURCE = 'website'

const isImported: IsWanted = (_id, { source }) => source?.stringValue === SOURCE

const importedBefore = ({ records, files }: Call, library: string, picture: Buffer): Media | undefined =>
  records.newest<Media>(library, isImported).find((media) => {
    if (media.status !== 'ready') return false
    const original = findOriginal(files, `${library}/${media.id}`, media)
    return original?.size === picture.length && files.read(original.path).equals(picture)
  })

export const scanning = {
  async brandScan(call) {
    const { workspace } = requireEditor(call)
    const address = findWebsite(call.argument.url)
    const page = address && (await loadWebPage(address))
    if (!page) refuseAddress(call, workspace)
    const { kit, fonts } = extractBrandStyle(page)
    const { logo, logoBg } = await readLogo(call, workspace, page, kit.bg)
    return { kit: { ...kit, logoBg }, fonts, logo, website: page.url.href, method: 'code' }
  },

  /** Adds the logo to the media library, unless an earlier scan has already imported the same file. */
  async importBrandLogo(call) {
    const { workspace, caller } = requireEditor(call)
    const { url, svg } = call.argument
    const picture = await drawLogo(call, workspace, { url: url ?? '', svg: svg ?? '' })
    if (!picture) refuse(refusalsFor(call, workspace).logo)
    const library = collectionPath(workspace, 'media')
    const known = importedBefore(call, library, picture)
    if (known) return { mediaId: known.id }
    const mediaId = newId()
    const path = `${library}/${mediaId}`
    const now = new Date(call.clock.now())
    const storagePath = `${path}/original.png`
    const record = setRecord(path, {
      kind: 'image',
      contentType: 'image/png',
      bytes: picture.length,
      originalName: 'logo.png',
      storagePath,
      variants: {},
      source: SOURCE,
      status: 'uploading',
      uploadedBy: caller.uid,
      createdAt: now,
      updatedAt: now,
    })
    call.files.writeAll([{ path: storagePath, bytes: picture, contentType: 'image/png' }], record)
    await prepareMedia(call, path)
    return { mediaId }
  },

  async aiBrandFromWebsite(call) {
    const { workspace } = requireEditor(call)
    const { url } = call.argument
    const address = findWebsite(url)
    const site = address && (await readWebsiteTexts(address))
    if (url && !site) refuseAddress(call, workspace)
    const posts = listBestPosts(call, workspace)
    if (!site && posts.length === 0) refuse(refusalsFor(call, workspace).posts)
    const asked = call.argument.language || site?.language || postLanguageOf(call.records, workspace)
    call.records.commit(aiUseWrites(call, workspace, 'aiBrandFromWebsite'))
    return {
      profile: { ...draftVoice(site, posts, asked === 'sv' ? 'sv' : 'en'), website: address?.href ?? '' },
      language: site?.language,
      pagesRead: site?.pagesRead ?? 0,
      postsRead: posts.length,
      costUsd: 0,
    }
  },
} satisfies OperationsOf<BrandOperations>
