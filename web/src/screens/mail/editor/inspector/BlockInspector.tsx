/*
 * Shows the settings of the selected mail block, or a hint when no block is selected. The outer
 * component handles the empty case, and the inner one draws the fields that several block types
 * share before a switch on the block type adds the rest. Edits travel upwards: a field calls
 * `change` with what it edits, and `change` adds the block id and calls `patch`.
 */
import type { MailBlock } from '../../../../../../shared/mail/document/mailDocument.ts'
import { useBrand } from '../../../../data/brand/brand.ts'
import { useT } from '../../../../i18n/useT.ts'
import { blockLabel } from '../blockTypes.ts'
import { BlockAlignField } from './BlockAlignField.tsx'
import { BlockColorField } from './BlockColorField.tsx'
import { BlockSpacingField } from './BlockSpacingField.tsx'
import { MailButtonFields } from './MailButtonFields.tsx'
import { MailImageFields, MailLogoFields } from './MailImageFields.tsx'
import { MailColumnsFields, MailSpacerFields } from './MailLayoutFields.tsx'
import { MailPostFields } from './MailPostFields.tsx'
import { MailSocialFields } from './MailSocialFields.tsx'
import { MailHeadingFields, MailTextFields } from './MailTextFields.tsx'
import './BlockInspector.css'

interface BlockSettingsProps {
  wsId: string
  block: MailBlock
  /**
   * Reaches the link fields of buttons and images, where it is offered as a suggestion. The other
   * block types don't use it.
   */
  websiteUrl?: string
  /**
   * Needs `blockId`, because it is also called when a chosen picture is ready. Another block may be selected by then.
   */
  patch: (blockId: string, fields: object) => void
}

interface BlockInspectorProps extends Omit<BlockSettingsProps, 'block'> {
  block: MailBlock | null
}

export function BlockInspector({ block, ...others }: BlockInspectorProps) {
  const { t } = useT()
  if (!block) return <p className="bm-muted">{t('mail.inspector.noSelection')}</p>
  // The key remounts everything below when another block is selected, so that local state, such as
  // an open picker, doesn't carry over to the next block.
  return <BlockSettings key={block.id} block={block} {...others} />
}

function BlockSettings({ patch, ...settings }: BlockSettingsProps) {
  const { t } = useT()
  const { wsId, block } = settings
  const { kit } = useBrand(wsId)
  const name = blockLabel(t, block.type)
  // Bound to the id of this block, so a picture that is ready late still reaches the block it was
  // chosen for. `fields` may also be a function from the latest block to the new one, as
  // `PictureField` sends it. The type `object` covers both.
  const change = (fields: object) => patch(block.id, fields)
  return (
    <section className="bm-inspector" aria-label={name}>
      <h2>{name}</h2>
      {block.type !== 'divider' && (
        <BlockColorField kit={kit} value={block.bg} onChange={(bg) => change({ bg })} />
      )}
      <BlockSpacingField value={block.pad} onChange={(pad) => change({ pad })} />
      {'align' in block && <BlockAlignField value={block.align} onChange={(align) => change({ align })} />}
      <TypeFields {...settings} change={change} />
    </section>
  )
}

interface TypeFieldsProps extends Omit<BlockSettingsProps, 'patch'> {
  change: (fields: object) => void
}

function TypeFields({ block, wsId, websiteUrl, change }: TypeFieldsProps) {
  switch (block.type) {
    case 'logo':
      return <MailLogoFields wsId={wsId} block={block} change={change} />
    case 'image':
      return <MailImageFields wsId={wsId} websiteUrl={websiteUrl} block={block} change={change} />
    case 'post':
      return <MailPostFields wsId={wsId} block={block} change={change} />
    case 'button':
      return <MailButtonFields websiteUrl={websiteUrl} block={block} change={change} />
    case 'heading':
      return <MailHeadingFields block={block} change={change} />
    case 'text':
      return <MailTextFields block={block} change={change} />
    case 'spacer':
      return <MailSpacerFields block={block} change={change} />
    case 'columns':
      return <MailColumnsFields block={block} change={change} />
    case 'social':
      return <MailSocialFields block={block} change={change} />
    // A divider adds no fields of its own, and the shared part above leaves out its background
    // colour too.
    case 'divider':
      return null
  }
}
