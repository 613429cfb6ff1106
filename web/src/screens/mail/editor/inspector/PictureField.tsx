import { Image } from 'lucide-react'
import { useState } from 'react'
import type { PictureBlock } from '../../../../../../shared/mail/document/mailDocument.ts'
import { GroupField } from '../../../../components/forms/GroupField.tsx'
import { MediaPicker } from '../../../../components/media/MediaPicker.tsx'
import { BusyButton } from '../../../../components/ui/BusyButton.tsx'
import { Message } from '../../../../components/ui/Message.tsx'
import { prepareMailImage } from '../../../../data/mail/mailImages.ts'
import { useT } from '../../../../i18n/useT.ts'
import type { PicturePreparation } from './usePicturePreparation.ts'

interface PictureFieldProps<Block> {
  wsId: string
  block: Block
  isLogo?: boolean
  preparation: PicturePreparation
  /** The block may have changed while the picture was being prepared. */
  onChange: (change: (latest: Block) => Block) => void
}

export function PictureField<Block extends PictureBlock>(props: PictureFieldProps<Block>) {
  const { wsId, block, isLogo, preparation, onChange } = props
  const { t } = useT()
  const [isPicking, setPicking] = useState(false)
  const { isRunning, error, prepare } = preparation
  const { mediaId, src, alt } = block
  /** While there is no picture, this is a starter's sample text, or empty. */
  const [firstAlt] = useState(alt)

  function pick(mediaIds: string[]) {
    setPicking(false)
    const chosenId = mediaIds.at(-1)
    if (!chosenId) return
    void prepare(async () => {
      const { alt: ownAlt, ...picture } = await prepareMailImage(wsId, chosenId)
      // A logo is described by the name of the business. A text that was typed while there was no picture, or during the
      // preparation, describes the new one.
      const outdatedAlt = isLogo || chosenId === mediaId ? null : src ? alt : firstAlt
      onChange((latest) => ({
        ...latest,
        ...picture,
        alt: latest.alt === outdatedAlt ? ownAlt : latest.alt,
      }))
    })
  }

  const label = src ? 'mail.inspector.replaceImage' : 'mail.inspector.chooseImage'
  return (
    <GroupField className="bm-inspector-row" label={t('mail.inspector.image')}>
      <BusyButton
        className="bm-btn bm-btn-secondary bm-btn-small"
        busy={isRunning}
        icon={<Image size={16} aria-hidden />}
        onClick={() => setPicking(true)}
      >
        {t(isRunning ? 'mail.inspector.imageWorking' : label)}
      </BusyButton>
      {error && <Message tone="danger">{error}</Message>}
      {isPicking && (
        <MediaPicker onePicture isLogo={isLogo} wsId={wsId} onDone={pick} onClose={() => setPicking(false)} />
      )}
    </GroupField>
  )
}
