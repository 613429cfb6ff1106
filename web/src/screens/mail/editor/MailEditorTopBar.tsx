/*
 * Draws the bar above the mail editor, from the way back and the name to the button that leads
 * onwards. Values of the e-mail come in as props, and presses go out through callbacks, so undo,
 * checks and saving are all handled by the owner. The open or closed state kept here belongs to
 * the name, which switches between a button and a field. The device tier decides which labels are
 * written out and where the save state stands.
 */
import {
  ArrowLeft,
  ArrowRight,
  Check,
  CircleCheck,
  Eye,
  ListChecks,
  Redo2,
  Sparkles,
  Undo2,
} from 'lucide-react'
import { type KeyboardEvent, type MouseEvent, type ReactNode, useState } from 'react'
import { CAMPAIGN_NAME_MAX, cleanCampaignName } from '../../../../../shared/mail/campaign.ts'
import type { SaveState as State } from '../../../components/editing/EditedRecord.ts'
import { useCleanedText } from '../../../components/forms/useCleanedText.ts'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { MainHeading } from '../../../components/ui/MainHeading.tsx'
import { Spinner } from '../../../components/ui/Spinner.tsx'
import { ToolButton } from '../../../components/ui/ToolButton.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { DeviceTier } from './deviceTier.ts'

interface MailEditorTopBarProps {
  name: string
  /** The e-mail's name, or its subject if it has no name. */
  title: string
  /**
   * Called through `useCleanedText`, with the name cleaned by `cleanCampaignName`.
   */
  onNameChange: (name: string) => void
  saveState: State
  canUndo: boolean
  canRedo: boolean
  onUndo: () => void
  onRedo: () => void
  /** The number of problems that prevent sending. `warnings` counts mere hints. */
  errors: number
  warnings: number
  checksOpen: boolean
  onToggleChecks: () => void
  onBack: () => void
  backLabel: string
  /** If one of the next three is undefined, its button is disabled. */
  onPreview?: () => void
  onDraft?: () => void
  /**
   * The return type admits a promise, which goes to `BusyButton` unchanged.
   */
  onContinue?: () => unknown
  tier: DeviceTier
}

export function MailEditorTopBar(props: MailEditorTopBarProps) {
  const { canUndo, canRedo, errors, warnings, checksOpen, tier, onPreview, onDraft, onContinue } = props
  const { t } = useT()
  // Any tier but `desktop` gets icons in place of most labels. The words then remain in the title
  // and the accessible name.
  const isWide = tier === 'desktop'
  const saveState = <SaveState state={props.saveState} isWide={isWide} />
  const comingSoon = t('mail.editor.comingSoon')
  // Errors take precedence over warnings: 2 errors and 3 warnings give the text for 2 errors,
  // while 3 warnings alone give the text for 3 warnings. The icon of the button goes by the sum,
  // so it changes for warnings as well.
  const checksText =
    errors > 0
      ? t('mail.editor.checksCount', { n: errors })
      : warnings > 0
        ? t('mail.checks.warnings', { n: warnings })
        : t('mail.editor.checksNone')

  return (
    <header className="bm-mail-bar">
      <ToolButton icon={<ArrowLeft size={18} />} label={props.backLabel} onClick={props.onBack} />
      <MainHeading tabTitle={props.title || t('mail.editor.namePlaceholder')}>
        <MailName name={props.name} title={props.title} onChange={props.onNameChange} />
      </MainHeading>
      {tier !== 'phone' && saveState}
      <span className="bm-mail-bar-gap" />
      <ToolButton
        icon={<Undo2 size={18} />}
        label={t('mail.editor.undo')}
        disabled={!canUndo}
        onMouseDown={keepFocus}
        onClick={props.onUndo}
      />
      <ToolButton
        icon={<Redo2 size={18} />}
        label={t('mail.editor.redo')}
        disabled={!canRedo}
        onMouseDown={keepFocus}
        onClick={props.onRedo}
      />
      <BarButton
        icon={<Eye size={18} />}
        label={t('mail.editor.preview')}
        showsLabel={isWide}
        title={onPreview ? undefined : comingSoon}
        onClick={onPreview}
      />
      {tier === 'phone' && saveState}
      <BarButton
        icon={errors + warnings > 0 ? <ListChecks size={18} /> : <CircleCheck size={18} />}
        label={checksText}
        showsLabel={isWide || errors > 0}
        name={`${t('mail.checks.title')}: ${checksText}`}
        isPressed={checksOpen}
        onClick={props.onToggleChecks}
      />
      <BarButton
        icon={<Sparkles size={18} />}
        label={t('mail.editor.draftWithClaude')}
        showsLabel={isWide}
        title={onDraft ? undefined : comingSoon}
        onClick={onDraft}
      />
      <BusyButton
        className={`bm-btn bm-btn-primary bm-btn-small ${isWide ? '' : 'bm-btn-icon'}`.trim()}
        title={t(onContinue ? 'mail.editor.continue' : 'mail.send.closed')}
        aria-label={t('mail.editor.continue')}
        disabled={!onContinue}
        onClick={onContinue}
        icon={isWide ? undefined : <ArrowRight size={18} />}
      >
        {isWide && (
          <span className="bm-mail-bar-next">
            {t('mail.editor.continue')}
            <ArrowRight size={16} aria-hidden />
          </span>
        )}
      </BusyButton>
    </header>
  )
}

/** Undo and redo leave the focus in the text that is being edited. */
const keepFocus = (event: MouseEvent) => event.preventDefault()

interface BarButtonProps {
  icon: ReactNode
  label: string
  /**
   * If false, just the icon is drawn. The label is still the default for the title and the
   * accessible name, so the button is never nameless.
   */
  showsLabel: boolean
  /** The accessible name, if the label alone says too little. */
  name?: string
  /**
   * The tooltip. The bar sets it for a button without a handler, to say that the function is still
   * to come.
   */
  title?: string
  /**
   * Set for a toggle, such as the button of the checks. If undefined, React leaves out
   * `aria-pressed`, and the button is an ordinary one.
   */
  isPressed?: boolean
  /**
   * A button without a handler is disabled, so there is no separate flag for that.
   */
  onClick?: () => void
}

const BarButton = ({
  icon,
  label,
  showsLabel,
  name = label,
  title = label,
  isPressed,
  onClick,
}: BarButtonProps) => (
  <button
    type="button"
    className={`bm-btn bm-btn-ghost bm-btn-small ${showsLabel ? '' : 'bm-btn-icon'}`.trim()}
    title={title}
    aria-label={name}
    aria-pressed={isPressed}
    disabled={!onClick}
    onClick={onClick}
  >
    {icon}
    {showsLabel && <span>{label}</span>}
  </button>
)

/**
 * A failure is shown on every tier, as an alert. The other states appear just on a wide bar, so on
 * a phone or tablet this place stays empty until saving fails.
 */
function SaveState({ state, isWide }: { state: State; isWide: boolean }) {
  const { t } = useT()
  if (state === 'failed') {
    return (
      <span className={isWide ? 'bm-badge bm-badge-danger' : 'bm-mail-bar-state bm-hint-error'} role="alert">
        {t('mail.editor.saveError')}
      </span>
    )
  }
  // Past this line, the state is also the end of a message key: `saving` reads
  // `mail.editor.saving`. A further state therefore needs a message of its own.
  if (!state || !isWide) return null
  return (
    <span className="bm-mail-bar-state" role="status">
      {state === 'saving' ? <Spinner size={14} /> : <Check size={14} aria-hidden />}
      {t(`mail.editor.${state}`)}
    </span>
  )
}

interface MailNameProps {
  name: string
  /**
   * Shown on the button, whereas `name` is what the field edits. An e-mail without a name shows
   * its subject here, yet opens an empty field.
   */
  title: string
  onChange: (name: string) => void
}

/**
 * Switches between a button with the title and a field with the name. Enter and Escape do the
 * same: both just close the field, and neither commits or resets the text. Typing goes to
 * `useCleanedText` with each change.
 */
function MailName({ name, title, onChange }: MailNameProps) {
  const { t } = useT()
  const [isOpen, setIsOpen] = useState(false)
  /** Whether Enter or Escape has closed the field, so that the button gets the focus back. */
  const [isLeftByKey, setLeftByKey] = useState(false)
  // Stands before the early return because hooks must run on each render, whether the field is
  // open or not.
  const { text, setText } = useCleanedText(name, cleanCampaignName, onChange)
  const placeholder = t('mail.editor.namePlaceholder')

  if (!isOpen) {
    return (
      <button
        type="button"
        className="bm-mail-name"
        // biome-ignore lint/a11y/noAutofocus: the button replaces the field that had the focus.
        autoFocus={isLeftByKey}
        title={title || placeholder}
        onClick={() => setIsOpen(true)}
      >
        <span>{title || placeholder}</span>
      </button>
    )
  }

  function handleKey(event: KeyboardEvent) {
    // Other keys keep their usual effect in the field and go on to the handlers further up.
    if (event.key !== 'Enter' && event.key !== 'Escape') return
    // Without this, the handlers of parent elements would also see the Enter or Escape that was
    // meant for the field.
    event.stopPropagation()
    // Otherwise, Enter would also press the button that gets the focus.
    event.preventDefault()
    // Both updates end up in one render, so the button is mounted with `autoFocus` already true.
    // Setting it later would have no effect, as `autoFocus` counts only on mounting.
    setLeftByKey(true)
    setIsOpen(false)
  }

  return (
    <input
      className="bm-input bm-mail-name"
      // biome-ignore lint/a11y/noAutofocus: the field replaces the button that was just pressed.
      autoFocus
      maxLength={CAMPAIGN_NAME_MAX}
      aria-label={t('mail.editor.name')}
      placeholder={placeholder}
      value={text}
      onChange={({ target }) => setText(target.value)}
      onKeyDown={handleKey}
      onBlur={() => {
        // The focus has gone elsewhere, so the button must not take it back. This also clears the
        // `true` that an earlier Enter or Escape has left.
        setLeftByKey(false)
        setIsOpen(false)
      }}
    />
  )
}
