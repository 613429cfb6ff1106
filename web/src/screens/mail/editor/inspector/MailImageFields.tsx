/*
 * Shows the settings of the two blocks that hold a single picture, logos and images. Both create a
 * picture preparation for the block id and pass it to `PictureField`, which sends its result as a
 * function of the latest block, while the other controls send plain fields. An image can be
 * decorative, linked and full width, whereas a logo keeps its alternative text field and has a
 * band option.
 */
import type { ImageBlock, LogoBlock } from '../../../../../../shared/mail/document/mailDocument.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { useT } from '../../../../i18n/useT.ts'
import { AltField } from './AltField.tsx'
import { BlockLinkField } from './BlockLinkField.tsx'
import type { BlockFieldsProps } from './blockFields.ts'
import { PictureField } from './PictureField.tsx'
import { usePicturePreparation } from './usePicturePreparation.ts'

export function MailLogoFields({ wsId, block, change }: BlockFieldsProps<LogoBlock> & { wsId: string }) {
  const { t } = useT()
  const preparation = usePicturePreparation(block.id)
  return (
    <>
      <PictureField isLogo wsId={wsId} block={block} preparation={preparation} onChange={change} />
      {/* A logo can't be marked as decorative, because it needs an alternative text. */}
      <Check disabled checked={false} onChange={() => {}}>
        {t('mail.inspector.decorative')}
      </Check>
      <AltField value={block.alt} onChange={(alt) => change({ alt })} />
      <Check checked={block.band} onChange={(band) => change({ band })}>
        {t('mail.inspector.logoBand')}
      </Check>
    </>
  )
}

interface MailImageFieldsProps extends BlockFieldsProps<ImageBlock> {
  wsId: string
  /**
   * Suggested in the link field. A logo has no link field, so its component doesn't take this.
   */
  websiteUrl?: string
}

/**
 * Ticking the decorative box hides the alternative text field, but the change carries only
 * `decorative` and leaves `alt` alone. The width is stored as a name, not as a boolean: a ticked
 * box sends 'full' and an unticked one sends 'content'.
 */
export function MailImageFields({ wsId, websiteUrl, block, change }: MailImageFieldsProps) {
  const { t } = useT()
  const preparation = usePicturePreparation(block.id)
  return (
    <>
      <PictureField wsId={wsId} block={block} preparation={preparation} onChange={change} />
      <Check checked={block.decorative} onChange={(decorative) => change({ decorative })}>
        {t('mail.inspector.decorative')}
      </Check>
      {!block.decorative && <AltField value={block.alt} onChange={(alt) => change({ alt })} />}
      <Check
        checked={block.width === 'full'}
        onChange={(isFull) => change({ width: isFull ? 'full' : 'content' })}
      >
        {t('mail.inspector.buttonFull')}
      </Check>
      <BlockLinkField
        blockId={block.id}
        value={block.href}
        websiteUrl={websiteUrl}
        onChange={(href) => change({ href })}
      />
    </>
  )
}
