/*
 * Reads a brand's look, logo and voice from a web page or published posts, and stores an imported
 * logo among the workspace's media. Every operation first requires an editor, and refusals are
 * worded in the workspace's main language. The scan and the voice draft return their findings to
 * the client, while the logo import writes a file with its record and answers with the media id.
 */
import type { BrandOperations } from '../../../shared/brand/operations.ts'
import type { Media } from '../../../shared/media/media.ts'
import { collectionPath } from '../../../shared/recordPath.ts'
import { type DocumentFilter, newId, setRecord } from '../../documents/records.ts'
import { mainLanguageOf, postLanguageOf } from '../../language.ts'
import { findOriginal, prepareMedia } from '../../media/prepareMedia.ts'
import { findWebsite } from '../../platforms/websites/websites.ts'
import { buildAiUsageWrites } from '../apps/buildAiUsageWrites.ts'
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

const refusalsFor = (call: Call, workspace: string) => REFUSALS[mainLanguageOf(call.records, workspace)]

/**
 * The explicit `never` lets TypeScript treat the code after a call as unreachable, so `page`
 * counts as present once the check in `brandScan` has passed.
 */
function refuseOfflineSite(call: Call, workspace: string): never {
  refuse(`${refusalsFor(call, workspace).offline} ${call.origin}/local/websites`)
}

/**
 * Written to each imported logo's record and matched by `isImported`. With a new value, logos
 * imported earlier would no longer be recognised and would be stored again.
 */
const LOGO_SOURCE = 'website'

const isImported: DocumentFilter = (_id, { source }) => source?.stringValue === LOGO_SOURCE

/**
 * Finds an earlier import of exactly the same picture. The sizes are compared first, so a stored
 * file is read only when its length matches. Media that is not `ready` is passed over, even if its
 * bytes are equal.
 */
const findImportedLogo = ({ records, files }: Call, mediaPath: string, picture: Buffer): Media | undefined =>
  records.newest<Media>(mediaPath, isImported).find((media) => {
    if (media.status !== 'ready') return false
    const original = findOriginal(files, `${mediaPath}/${media.id}`, media)
    return original?.size === picture.length && files.read(original.path).equals(picture)
  })

export const scanning = {
  async brandScan(call) {
    const { workspace } = requireEditor(call)
    const siteUrl = findWebsite(call.argument.url)
    // An address that `findWebsite` does not know skips the loading, so it ends in the same
    // refusal as a page that could not be loaded.
    const page = siteUrl && (await loadWebPage(siteUrl))
    if (!page) refuseOfflineSite(call, workspace)
    const { kit, fonts } = extractBrandStyle(page)
    // The logo is read after the style because it needs the page's background colour. Its own
    // `logoBg` is then added to the kit.
    const { logo, logoBg } = await readLogo(call, page, kit.bg)
    return { kit: { ...kit, logoBg }, fonts, logo, website: page.url.href, method: 'code' }
  },

  async importBrandLogo(call) {
    const { workspace, caller } = requireEditor(call)
    const { url, svg } = call.argument
    const picture = await drawLogo(call, { url: url ?? '', svg: svg ?? '' })
    if (!picture) refuse(refusalsFor(call, workspace).logo)
    const mediaPath = collectionPath(workspace, 'media')
    const imported = findImportedLogo(call, mediaPath, picture)
    // Importing the same logo again gives the existing id and writes nothing.
    if (imported) return { mediaId: imported.id }
    const mediaId = newId()
    const path = `${mediaPath}/${mediaId}`
    const now = new Date(call.clock.now())
    const storagePath = `${path}/original.png`
    // The record starts as `uploading` without variants, so `findImportedLogo` does not offer it
    // before its status is `ready`.
    const record = setRecord(path, {
      kind: 'image',
      contentType: 'image/png',
      bytes: picture.length,
      originalName: 'logo.png',
      storagePath,
      variants: {},
      source: LOGO_SOURCE,
      status: 'uploading',
      uploadedBy: caller.uid,
      createdAt: now,
      updatedAt: now,
    })
    // The file and its record are handed over together, and before `prepareMedia`, which is told
    // only the record's path.
    call.files.writeAll([{ path: storagePath, bytes: picture, contentType: 'image/png' }], record)
    await prepareMedia(call, path)
    return { mediaId }
  },

  async aiBrandFromWebsite(call) {
    const { workspace } = requireEditor(call)
    const { url } = call.argument
    const siteUrl = findWebsite(url)
    const site = siteUrl && (await readWebsiteTexts(siteUrl))
    // Only an address that was given and cannot be read is refused here. Without an address, the
    // posts alone can carry the draft.
    if (url && !site) refuseOfflineSite(call, workspace)
    const posts = listBestPosts(call, workspace)
    if (!site && posts.length === 0) refuse(refusalsFor(call, workspace).posts)
    // The caller's choice comes first, then the site's language, then the language of the posts.
    // The draft itself is Swedish or English: a site in `de` gives an English draft, while the
    // answer's `language` is still `de`.
    const draftLanguage = call.argument.language || site?.language || postLanguageOf(call.records, workspace)
    // Committed after the last refusal, so that a refused call records no usage.
    call.records.commit(buildAiUsageWrites(call, workspace, 'aiBrandFromWebsite'))
    return {
      profile: {
        ...draftVoice(site, posts, draftLanguage === 'sv' ? 'sv' : 'en'),
        website: siteUrl?.href ?? '',
      },
      language: site?.language,
      pagesRead: site?.pagesRead ?? 0,
      postsRead: posts.length,
      costUsd: 0,
    }
  },
} satisfies OperationsOf<BrandOperations>
