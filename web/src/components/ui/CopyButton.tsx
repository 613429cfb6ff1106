/*
 * Copies `text` and confirms it by swapping the icon and the label. A flag drives the brief
 * confirmation, and the remembered text drives the lasting one.
 */
import { Check, Copy } from 'lucide-react'
import { useState } from 'react'
import { copyText } from '../../services/nativeBridge.ts'
import { useTemporaryFlag } from '../hooks/useTemporaryFlag.ts'
import { BusyButton } from './BusyButton.tsx'

interface CopyButtonProps {
  text: string
  label: string
  copiedLabel: string
  /** Shows `copiedLabel` until `text` changes, instead of only briefly. */
  staysCopied?: boolean
  disabled?: boolean
  className?: string
}

export function CopyButton({
  text,
  label,
  copiedLabel,
  staysCopied = false,
  disabled,
  className = 'bm-btn bm-btn-secondary bm-btn-small',
}: CopyButtonProps) {
  const [wasJustCopied, showCopied] = useTemporaryFlag(1500)
  const [copied, setCopied] = useState<string>()
  // The lasting confirmation needs no reset, because a new `text` no longer equals `copied`.
  const isCopied = staysCopied ? copied === text : wasJustCopied

  return (
    <BusyButton
      className={className}
      disabled={disabled}
      icon={isCopied ? <Check size={16} aria-hidden /> : <Copy size={16} aria-hidden />}
      onClick={async () => {
        // A falsy result leaves both states alone, so no copy is confirmed.
        if (!(await copyText(text))) return
        setCopied(text)
        showCopied()
      }}
    >
      {isCopied ? copiedLabel : label}
    </BusyButton>
  )
}
