import { fillMediaSrc, mediaIdsWithoutSrc } from '../../../../shared/mail/document/mailBlocks.ts'
import {
  isPictureBlock,
  type MailBlock,
  type MailDocument,
} from '../../../../shared/mail/document/mailDocument.ts'
import type { Services } from '../../../services.ts'
import { mailImage } from '../mailImages.ts'

/** The e-mail with the addresses of its pictures, and without those that can't be shown. */
export async function withMailPictures(
  services: Services,
  workspace: string,
  mail: MailDocument,
): Promise<MailDocument> {
  const found = await Promise.all(
    mediaIdsWithoutSrc(mail).map((id) =>
      mailImage(services, workspace, id).then(
        (src) => [[id, src] as const],
        () => [],
      ),
    ),
  )
  const filled = fillMediaSrc(mail, Object.fromEntries(found.flat()))
  return { ...filled, blocks: shown(filled.blocks) }
}

/** A post has its words also without its picture. */
const shown = <Block extends MailBlock>(blocks: Block[]): Block[] =>
  blocks.flatMap((block): Block[] => {
    if (block.type === 'columns') {
      return [{ ...block, cols: block.cols.map((column) => ({ blocks: shown(column.blocks) })) }]
    }
    if (!isPictureBlock(block) || !block.mediaId || block.src) return [block]
    return block.type === 'post' ? [{ ...block, mediaId: null }] : []
  })
