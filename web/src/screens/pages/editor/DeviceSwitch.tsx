/*
 * Switches between the phone and the desktop preview with two icons, whose names are there for
 * screen readers and as titles. It keeps no state, so the caller must pass the chosen device back
 * in.
 */
import { Monitor, Smartphone } from 'lucide-react'
import { Segmented } from '../../../components/forms/Segmented.tsx'
import { useT } from '../../../i18n/useT.ts'

/**
 * The keys make up the Device type and the options in their order. Each also needs a text under
 * pages.editor.
 */
const ICONS = { phone: Smartphone, desktop: Monitor } as const
export type Device = keyof typeof ICONS

interface DeviceSwitchProps {
  device: Device
  onChange: (device: Device) => void
}

export function DeviceSwitch({ device, onChange }: DeviceSwitchProps) {
  const { t } = useT()
  return (
    <Segmented
      label={t('pages.editor.device')}
      value={device}
      options={(Object.keys(ICONS) as Device[]).map((value) => {
        const Icon = ICONS[value]
        const name = t(`pages.editor.${value}`)
        return {
          value,
          title: name,
          text: (
            <>
              <Icon size={18} aria-hidden />
              <span className="bm-sr-only">{name}</span>
            </>
          ),
        }
      })}
      onChange={onChange}
    />
  )
}
