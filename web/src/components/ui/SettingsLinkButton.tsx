/*
 * Renders a router link with a gear icon, whose label also serves as the tooltip and can be styled
 * separately.
 */
import { Settings } from 'lucide-react'
import { Link } from 'react-router'
import './SettingsLinkButton.css'

interface SettingsLinkButtonProps {
  to: string
  label: string
}

export function SettingsLinkButton({ to, label }: SettingsLinkButtonProps) {
  return (
    <Link className="bm-btn bm-btn-ghost bm-settings-link" to={to} title={label}>
      <Settings size={16} aria-hidden /> <span>{label}</span>
    </Link>
  )
}
