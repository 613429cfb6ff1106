/*
 * Lists unsaved changes in a dialog, where each can be opened on its screen, copied or discarded.
 * The caller passes only names; each row reads the stored value itself and derives its text, path
 * and workspace from it. The rows follow the `names` prop, so a discarded change disappears once
 * the caller passes a list without it.
 */
import { Trash2 } from 'lucide-react'
import { useId } from 'react'
import { Link, useLocation } from 'react-router'
import { mayEdit } from '../../../../../shared/workspaces/roles.ts'
import { useAuth } from '../../../context/AuthContext.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import type { MessageKey } from '../../../i18n/messages.ts'
import { useT } from '../../../i18n/useT.ts'
import { askConfirm } from '../../../services/confirm.ts'
import { readUnsaved, replaceUnsaved } from '../../../services/unsaved.ts'
import { Dialog } from '../../dialogs/Dialog.tsx'
import { extractTypedText, shortenText } from '../../editing/typedText.ts'
import { CopyButton } from '../../ui/CopyButton.tsx'
import { IconAction } from '../../ui/IconAction.tsx'
import { isActiveItem, NAV_ITEMS, type NavItemKey } from '../navItems.ts'
import { screenPathOf, workspaceOf } from './listUnsavedChanges.ts'
import './UnsavedChangesDialog.css'

interface UnsavedChangesDialogProps {
  /** The names under which the unsaved changes are kept in the browser's storage. */
  names: readonly string[]
  onClose: () => void
}

/**
 * Stays usable with an empty list, as after the last change is discarded, and then shows
 * `unsavedChanges.none`. The `status` role lets screen readers announce that switch.
 */
export function UnsavedChangesDialog({ names, onClose }: UnsavedChangesDialogProps) {
  const { t } = useT()
  return (
    <Dialog title={t('editing.unsaved')} onClose={onClose}>
      <p role="status">{t(names.length > 0 ? 'unsavedChanges.hint' : 'unsavedChanges.none')}</p>
      <ul className="bm-left-words">
        {names.map((name) => (
          <li key={name}>
            <UnsavedChange name={name} onLeave={onClose} />
          </li>
        ))}
      </ul>
    </Dialog>
  )
}

/** Labels for screens without a navigation item of their own, such as `/w/w1/compose`. */
const SECTIONS: Record<string, MessageKey> = {
  chat: 'chatSettings.title',
  compose: 'nav.queue',
  email: 'emailSettings.title',
  plans: 'nav.manager',
}

/**
 * Expects a path without a query, because `isActiveItem` would not match `/w/w1/mail?new=1`.
 * `SECTIONS` goes before the navigation items: `/w/w1/compose/p1` gives `nav.queue`. A path such
 * as `/onboarding` has no label.
 */
function sectionOf(path: string): MessageKey | undefined {
  const [, , wsId = '', section = ''] = path.split('/')
  const keys = Object.keys(NAV_ITEMS) as NavItemKey[]
  const key = keys.find((one) => isActiveItem(one, wsId, path))
  return SECTIONS[section] ?? (key && NAV_ITEMS[key].label)
}

interface UnsavedChangeProps {
  name: string
  onLeave: () => void
}

function UnsavedChange({ name, onLeave }: UnsavedChangeProps) {
  const { t } = useT()
  // Names the group after its text, so that the equal buttons of several rows can be told apart by
  // screen readers.
  const id = useId()
  const uid = useAuth().user?.uid ?? ''
  const { pathname } = useLocation()
  const { workspaces, current } = useWorkspace()
  // Kept in full for the copy button; only the displayed text is shortened.
  const text = extractTypedText(readUnsaved(uid, name))
  const path = screenPathOf(uid, name)
  const workspace = workspaceOf(uid, name, workspaces)
  // The path lies in a workspace that is not among the person's own, so a hint replaces the link.
  // A change without a workspace, such as one from `/onboarding`, does not count as gone.
  const isGone = !workspace && path?.startsWith('/w/')
  const section = path && sectionOf(path.replace(/\?.*/, ''))
  // The workspace is named only if it is not the current one. Missing labels are filtered out
  // before joining, so no stray separator appears.
  const labels = [section && t(section), workspace?.id !== current?.id && workspace?.name]

  async function discard() {
    const isSure = await askConfirm({
      message: t('unsavedChanges.discardConfirm'),
      confirmLabel: t('unsavedChanges.discard'),
      danger: true,
    })
    // Nothing is touched unless the person confirms.
    if (isSure) replaceUnsaved(uid, name, null)
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset is for form fields.
    <div role="group" aria-labelledby={id}>
      <p className="bm-small bm-muted">{labels.filter(Boolean).join(' · ')}</p>
      <p id={id} className="bm-left-words-text">
        {shortenText(text) || t('unsavedChanges.noText')}
      </p>
      {isGone && <p className="bm-hint">{t('error.workspaceGone')}</p>}
      {workspace && !mayEdit(workspace.role) && <p className="bm-hint">{t('editing.onlyLook')}</p>}
      <div className="bm-row">
        {path && !isGone && path !== pathname && (
          <Link className="bm-btn bm-btn-secondary bm-btn-small" to={path} onClick={onLeave}>
            {t('error.show')}
          </Link>
        )}
        {text && (
          <CopyButton staysCopied text={text} label={t('settings.copy')} copiedLabel={t('settings.copied')} />
        )}
        <IconAction
          icon={<Trash2 size={16} aria-hidden />}
          label={t('unsavedChanges.discard')}
          onClick={discard}
        />
      </div>
    </div>
  )
}
