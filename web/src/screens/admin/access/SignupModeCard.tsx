/*
 * Lets an admin choose the sign-up mode from a select and save it. An unsaved choice lives in
 * local state on top of the `stored` value from the parent. Saving goes through the parent's
 * `run`, and a truthy result drops the local choice, so the card follows `stored` again.
 */
import { useState } from 'react'
import type { SignupAccess } from '../../../../../shared/account/accessGate.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { BusyButton } from '../../../components/ui/BusyButton.tsx'
import { adminSetSignupMode } from '../../../data/admin/operations.ts'
import { useT } from '../../../i18n/useT.ts'
import type { Run } from '../useAdminLoad.ts'

const MODES = { approval: 'admin.access.modeApproval', open: 'admin.access.modeOpen' } as const

interface SignupModeCardProps {
  stored: SignupAccess['mode'] | undefined
  isKnown: boolean
  run: Run
}

/**
 * `stored` falls back to 'approval' while it is undefined. `isKnown` keeps the save button
 * disabled meanwhile, so that this assumed value is not compared and saved as if it were real.
 */
export function SignupModeCard({ stored = 'approval', isKnown, run }: SignupModeCardProps) {
  const { t } = useT()
  // Null means nothing is picked. Picking 'open' over a stored 'approval' makes `mode` 'open' and
  // enables saving; picking 'approval' again disables it.
  const [chosen, setChosen] = useState<SignupAccess['mode'] | null>(null)
  const mode = chosen ?? stored

  async function handleSave() {
    // A falsy result keeps the choice, so the admin can try again without picking anew.
    if (await run(() => adminSetSignupMode({ mode }))) setChosen(null)
  }

  return (
    <section className="bm-card bm-stack">
      <Field label={t('admin.access.mode')}>
        <select value={mode} onChange={({ target }) => setChosen(target.value as SignupAccess['mode'])}>
          {Object.entries(MODES).map(([value, text]) => (
            <option key={value} value={value}>
              {t(text)}
            </option>
          ))}
        </select>
      </Field>
      <BusyButton
        className="bm-btn bm-btn-primary"
        disabled={!isKnown || mode === stored}
        onClick={handleSave}
      >
        {t('admin.access.saveMode')}
      </BusyButton>
      <p className="bm-small bm-muted">{t('admin.access.modeHint')}</p>
    </section>
  )
}
