/*
 * Fills a block from a published post and lets the user adjust the result. A chosen post arrives
 * in two changes: its text and link at once, with the picture cleared, and the picture when it has
 * been found and prepared. `PictureField` shares the same preparation, so its running state and
 * error also cover the picture of a post.
 */
import { useState } from 'react'
import { MAIL_LIMITS, type PostBlock } from '../../../../../../shared/mail/document/mailDocument.ts'
import { cleanMailText, sanitizeMailHref } from '../../../../../../shared/mail/document/mailValues.ts'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { findFirstPicture, prepareMailImage, toAbsoluteUrl } from '../../../../data/mail/mailImages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { AltField } from './AltField.tsx'
import { BlockTextField } from './BlockTextField.tsx'
import type { BlockFieldsProps } from './blockFields.ts'
import { PictureField } from './PictureField.tsx'
import { PostPicker } from './PostPicker.tsx'
import type { PostPickOption } from './postPickOption.ts'
import { usePicturePreparation } from './usePicturePreparation.ts'

/**
 * Trims last, so that no space is left at either end after `cleanMailText` has applied the limit.
 * `BlockTextField` passes the limit, while a picked post relies on the default.
 */
const cleanCaption = (text: string, limit: number = MAIL_LIMITS.caption): string =>
  cleanMailText(text, limit).trim()

interface MailPostFieldsProps extends BlockFieldsProps<PostBlock> {
  wsId: string
}

export function MailPostFields({ wsId, block, change }: MailPostFieldsProps) {
  const { t } = useT()
  const [isPicking, setPicking] = useState(false)
  const preparation = usePicturePreparation(block.id)

  // Everything taken from the previous post is replaced, including a caption or an alternative
  // text that was edited by hand.
  function pickPostForBlock({ id, caption, mediaIds, permalink }: PostPickOption) {
    setPicking(false)
    // A block with a `mediaId` but no `src` would keep the e-mail from being sent. So both stay empty until the new
    // picture is ready.
    change({
      postId: id,
      caption: cleanCaption(caption),
      href: sanitizeMailHref(toAbsoluteUrl(permalink)),
      mediaId: null,
      src: '',
      alt: '',
    })
    // A post without media ends here, with its caption and link set and the picture left empty.
    if (mediaIds.length === 0) return
    // Not awaited, because the user can go on editing meanwhile. `preparation` holds the running
    // state, which also blocks the button for choosing another post.
    void preparation.prepare(async () => {
      const mediaId = await findFirstPicture(wsId, mediaIds)
      // If no picture is found, the block stays without one. Otherwise the prepared fields go in
      // as one change.
      if (mediaId) change(await prepareMailImage(wsId, mediaId))
    })
  }

  return (
    <>
      <PictureField wsId={wsId} block={block} preparation={preparation} onChange={change} />
      {block.src && <AltField value={block.alt} onChange={(alt) => change({ alt })} />}
      <GroupField className="bm-inspector-row" label={t('mail.inspector.post')}>
        <button
          type="button"
          className="bm-btn bm-btn-secondary bm-btn-small"
          // Not `disabled`, because the button gets the focus back when the picker closes.
          aria-disabled={preparation.isRunning || undefined}
          onClick={() => preparation.isRunning || setPicking(true)}
        >
          {t(block.postId ? 'mail.inspector.changePost' : 'mail.inspector.choosePost')}
        </button>
        {block.href && (
          <p className="bm-hint bm-inspector-address" title={block.href}>
            {block.href}
          </p>
        )}
      </GroupField>
      <BlockTextField
        label={t('mail.editor.caption')}
        rows={3}
        value={block.caption}
        limit={MAIL_LIMITS.caption}
        clean={cleanCaption}
        onChange={(caption) => change({ caption })}
      />
      {isPicking && <PostPicker wsId={wsId} onPick={pickPostForBlock} onClose={() => setPicking(false)} />}
    </>
  )
}
