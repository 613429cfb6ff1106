/*
 * Edits the manager's name, face and standing instructions, next to a list of house rules that can
 * only be read. These settings are part of the brand profile: pickPersonality takes them out of it
 * for the form, and on saving, the changes pass through trimFields to saveBrand. The right to edit
 * is handed on to RecordForm.
 */
import { MANAGER_NAME_MAX, STANDING_INSTRUCTIONS_MAX } from '../../../../../shared/manager/memory.ts'
import { trimTo } from '../../../../../shared/stored.ts'
import { Field } from '../../../components/forms/Field.tsx'
import { RecordForm } from '../../../components/forms/RecordForm.tsx'
import { useForm } from '../../../components/forms/useForm.ts'
import { managerAvatarOf, managerNameOf } from '../../../components/manager/faces.ts'
import { LoadingOrError } from '../../../components/ui/LoadingOrError.tsx'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { type BrandProfile, saveBrand, useBrand } from '../../../data/brand/brand.ts'
import { useT } from '../../../i18n/useT.ts'
import { ExplainedCard } from '../ExplainedCard.tsx'
import { FaceChoice } from './FaceChoice.tsx'
import './ManagerSoulTab.css'

/**
 * Listed in this order. An entry is the last part of a text key, so a new one needs a text under
 * 'manager.soul.house.' as well.
 */
const HOUSE_RULES = ['approval', 'invent', 'contacts', 'suspended'] as const

/**
 * ManagerSoul is a component of its own so that its useForm starts only when LoadingOrError
 * renders it, with the profile of that moment.
 */
export function ManagerSoulTab() {
  const wsId = useWorkspace().current?.id ?? ''
  const brand = useBrand(wsId)
  return (
    <LoadingOrError list={brand}>
      <ManagerSoul wsId={wsId} profile={brand.profile} />
    </LoadingOrError>
  )
}

function ManagerSoul({ wsId, profile }: { wsId: string; profile: BrandProfile }) {
  const { t } = useT()
  const { canEdit } = useWorkspace()
  const edit = useForm(pickPersonality(profile))
  const { fields, change } = edit
  // Taken from the fields and not from the profile, so that the title follows the name while it is
  // typed.
  const name = managerNameOf(fields)

  // showSaved runs only after the promise of edit.save has resolved.
  const save = (showSaved: () => void) =>
    edit.save((changes) => saveBrand(wsId, trimFields(changes))).then(showSaved)

  return (
    <ExplainedCard
      title={t('manager.soul.title', { name })}
      intro={t('manager.soul.intro')}
      explanationTitle={t('manager.soul.houseTitle')}
      explanation={
        <>
          <p>{t('manager.soul.houseIntro', { name })}</p>
          <ul className="bm-house-rules">
            {HOUSE_RULES.map((rule) => (
              <li key={rule}>{t(`manager.soul.house.${rule}`)}</li>
            ))}
          </ul>
          <p className="bm-hint">{t('manager.soul.houseWhy')}</p>
        </>
      }
    >
      <RecordForm edit={edit} canEdit={canEdit} onSave={save}>
        <Field label={t('manager.soul.name')} hint={t('manager.soul.nameHint')}>
          <input
            maxLength={MANAGER_NAME_MAX}
            placeholder={managerNameOf({})}
            autoComplete="off"
            value={fields.managerName}
            onChange={({ target }) => change({ managerName: target.value })}
          />
        </Field>
        <FaceChoice value={fields.managerAvatar} onChange={(managerAvatar) => change({ managerAvatar })} />
        <Field label={t('manager.soul.standing')} hint={t('manager.soul.standingHint')}>
          <textarea
            rows={7}
            maxLength={STANDING_INSTRUCTIONS_MAX}
            placeholder={t('manager.soul.standingPlaceholder')}
            value={fields.standingInstructions}
            onChange={({ target }) => change({ standingInstructions: target.value })}
          />
        </Field>
      </RecordForm>
    </ExplainedCard>
  )
}

/**
 * The text inputs are controlled and need a string, so a missing value becomes an empty one.
 */
const pickPersonality = (profile: BrandProfile) => ({
  managerName: profile.managerName ?? '',
  managerAvatar: managerAvatarOf(profile),
  standingInstructions: profile.standingInstructions ?? '',
})

/**
 * Fields absent from the changes must stay absent: a changed face alone passes through as it is.
 * The checks are against undefined, so a name that was emptied is still saved.
 */
const trimFields = ({ managerName, standingInstructions, ...otherFields }: Partial<BrandProfile>) => ({
  ...otherFields,
  ...(managerName !== undefined && { managerName: trimTo(managerName, MANAGER_NAME_MAX) }),
  ...(standingInstructions !== undefined && {
    standingInstructions: trimTo(standingInstructions, STANDING_INSTRUCTIONS_MAX),
  }),
})
