/*
 * Tells the member why changes can't be saved to the post, and offers a way to keep them. For most
 * reasons that is saving them as a new post. A member whose role no longer allows editing couldn't
 * do that either, so `role` offers to copy the text instead.
 */
import type { RefObject } from 'react'
import { CannotSaveNotice } from '../../../components/editing/CannotSaveNotice.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { PostWriting } from './usePostEdit.ts'

interface CannotSavePostNoticeProps {
  noticeRef: RefObject<HTMLDivElement | null>
  /**
   * `gone`: the post was deleted. `role`: the member may no longer edit. `out`: publishing has started. `failed`:
   * publishing has failed. `contested`: the same part was also changed elsewhere.
   */
  reason: 'gone' | 'role' | 'out' | 'failed' | 'contested'
  /**
   * Goes on to the general notice as a whole. Only `edit.baseText` is read here, so the copy
   * button doesn't include text that is kept elsewhere in the edit.
   */
  writing: PostWriting
  /**
   * Its promise lets the button show that it is busy. A failure is meant for `onError`, so it
   * shouldn't be swallowed before that.
   */
  onSaveAsNew: () => Promise<void>
  onDiscard: () => void
  onError: (error: unknown) => void
}

export function CannotSavePostNotice({
  noticeRef,
  reason,
  writing,
  onSaveAsNew,
  onDiscard,
  onError,
}: CannotSavePostNoticeProps) {
  const { t } = useT()
  return (
    <CannotSaveNotice
      containerRef={noticeRef}
      reason={t(`composer.lost.${reason}`)}
      writing={writing}
      discardLabel={t('composer.discard')}
      onDiscard={onDiscard}
    >
      {reason === 'role' ? (
        <CopyButton
          className="bm-btn bm-btn-primary bm-btn-small"
          text={writing.edit.baseText}
          label={t('error.copyWords')}
          copiedLabel={t('review.copied')}
        />
      ) : (
        <BusyButton className="bm-btn bm-btn-secondary bm-btn-small" onClick={onSaveAsNew} onError={onError}>
          {t('composer.saveAsNew')}
        </BusyButton>
      )}
    </CannotSaveNotice>
  )
}
