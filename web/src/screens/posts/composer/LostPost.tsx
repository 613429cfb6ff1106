/*
 * Explains why the changes no longer fit the post, and offers to save them as a new post, copy
 * them or discard them. Saving as new and copying exclude each other: only the reason `role` leads
 * to copying, since that member may not create a post from them.
 */
import type { RefObject } from 'react'
import { LostRecord } from '../../../components/editing/LostRecord.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { CopyButton } from '../../../components/ui/CopyButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { PostWriting } from './usePostEdit.ts'

interface LostPostProps {
  place: RefObject<HTMLDivElement | null>
  /**
   * Also the last part of the translation key: `gone` shows `composer.lost.gone`. A new reason
   * therefore needs a text of its own.
   */
  reason: 'gone' | 'role' | 'out' | 'failed' | 'contested'
  writing: PostWriting
  onSaveAsNew: () => Promise<void>
  /**
   * Discarding is left to `LostRecord`, which gets both this and the label for it.
   */
  onDiscard: () => void
  onError: (error: unknown) => void
}

/** Lets the member decide what happens to changes that can't be saved to the post. */
export function LostPost({ place, reason, writing, onSaveAsNew, onDiscard, onError }: LostPostProps) {
  const { t } = useT()
  return (
    <LostRecord
      place={place}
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
    </LostRecord>
  )
}
