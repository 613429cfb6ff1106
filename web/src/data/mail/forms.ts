import { doc, orderBy, query } from 'firebase/firestore'
import { type FormSettings, type MailForm, normalizeMailForm } from '../../../../shared/mail/mailForm.ts'
import type { FormArgument } from '../../../../shared/mail/operations.ts'
import { createReader, readFromServer } from '../../services/changeDocument.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveList } from '../../services/useLiveList.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const formsOf = (wsId: string) => wsCollection(wsId, 'mailForms')

export const useMailForms = (wsId: string | null | undefined) =>
  useLiveList(wsId ?? '', () => query(formsOf(wsId as string), orderBy('createdAt')), {
    label: '[mailForms] listener',
    toItem: normalizeMailForm,
  })

export const createMailForm = serverOperation('createMailForm')
export const deleteMailForm = serverOperation('deleteMailForm')

const requestUpdate = serverOperation('updateMailForm')

/** Calls `check` with the server's version of the form before changing it. `check` may throw to stop the change. */
export async function changeMailForm(
  { wsId, formId }: FormArgument,
  settings: Partial<FormSettings>,
  check: (now: FormSettings) => void,
): Promise<void> {
  const form = await readFromServer<MailForm>(doc(formsOf(wsId), formId), createReader(normalizeMailForm))
  if (form) check(form)
  await requestUpdate({ wsId, formId, settings })
}

export const switchMailForm = (form: FormArgument, enabled: boolean) =>
  requestUpdate({ ...form, settings: { enabled } })
