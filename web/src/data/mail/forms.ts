import { doc, orderBy, query } from 'firebase/firestore'
import { type FormSettings, type MailForm, normalizeMailForm } from '../../../../shared/mail/mailForm.ts'
import { readerOf, readFromServer } from '../../services/changeDocument.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useLiveQuery } from '../../services/useLiveQuery.ts'
import { wsCollection } from '../../services/wsRecords.ts'

const formsOf = (wsId: string) => wsCollection(wsId, 'mailForms')

/** The workspace's sign-up forms, the oldest first. */
export const useMailForms = (wsId: string | null | undefined) =>
  useLiveQuery(wsId ?? '', () => query(formsOf(wsId as string), orderBy('createdAt')), {
    failure: '[mailForms] listener',
    toItem: normalizeMailForm,
  })

export const createMailForm = serverOperation<
  { wsId: string; settings: { name: string }; attemptId: string },
  { formId: string }
>('createMailForm')

interface FormRequest {
  wsId: string
  formId: string
}

const requestUpdate = serverOperation<
  FormRequest & { settings: Partial<FormSettings> | { enabled: boolean } }
>('updateMailForm')

/** Writes the given settings alone, once `check` has seen what the server has. */
export async function changeMailForm(
  { wsId, formId }: FormRequest,
  settings: Partial<FormSettings>,
  check: (now: FormSettings) => void,
): Promise<void> {
  const form = await readFromServer<MailForm>(doc(formsOf(wsId), formId), readerOf(normalizeMailForm))
  if (form) check(form)
  await requestUpdate({ wsId, formId, settings })
}

export const switchMailForm = (form: FormRequest, enabled: boolean) =>
  requestUpdate({ ...form, settings: { enabled } })

export const deleteMailForm = serverOperation<FormRequest>('deleteMailForm')
