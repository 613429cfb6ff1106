import { type FormSettings, normalizeMailForm } from '../../../../shared/mail/mailForm.ts'
import { serverOperation } from '../../services/serverOperation.ts'
import { useWsCollection } from '../../services/useWsCollection.ts'

/** The workspace's sign-up forms, the oldest first. */
export const useMailForms = (wsId: string | null | undefined) =>
  useWsCollection(wsId, 'mailForms', normalizeMailForm, 'createdAt')

export const createMailForm = serverOperation<
  { wsId: string; settings: { name: string } },
  { formId: string }
>('createMailForm')

interface FormRequest {
  wsId: string
  formId: string
}

export const updateMailForm = serverOperation<
  FormRequest & { settings: Partial<FormSettings> | { enabled: boolean } }
>('updateMailForm')

export const deleteMailForm = serverOperation<FormRequest>('deleteMailForm')
