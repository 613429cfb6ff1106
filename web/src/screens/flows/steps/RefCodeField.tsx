import { LinkField } from '../../../components/channels/LinkField.tsx'
import { TextField } from '../../../components/flows/TextField.tsx'
import { useT } from '../../../i18n/useT.ts'
import type { FormFieldProps } from './formFieldProps.ts'

interface RefCodeFieldProps extends FormFieldProps<'refCode'> {
  link: string | null
}

export function RefCodeField({ value, onChange, link }: RefCodeFieldProps) {
  const { t } = useT()
  return (
    <>
      <TextField
        label={t('flows.code.label')}
        hint={t('flows.code.hint')}
        maxLength={40}
        placeholder="summer-guide"
        value={value}
        onChange={onChange}
      />
      {link ? (
        <LinkField label={t('flows.code.link')} link={link} />
      ) : (
        <p className="bm-muted">{t('flows.code.noHandle')}</p>
      )}
    </>
  )
}
