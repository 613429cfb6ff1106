import { Check, Copy } from 'lucide-react'
import { useState } from 'react'
import { copyText } from '../../services/nativeBridge.ts'
import { useBriefly } from '../hooks/useBriefly.ts'
import { BusyButton } from './BusyButton.tsx'

interface CopyButtonProps {
  text: string
  label: string
  copiedLabel: string
  /** Says so until another text takes its place: what was copied here has to be pasted elsewhere first. */
  lasting?: boolean
  disabled?: boolean
  className?: string
}

/** Copies a text, and says so only when that worked. */
export function CopyButton({
  text,
  label,
  copiedLabel,
  lasting = false,
  disabled,
  className = 'bm-btn bm-btn-secondary bm-btn-small',
}: CopyButtonProps) {
  const [isFresh, showFresh] = useBriefly(1500)
  const [copied, setCopied] = useState<string>()
  const isCopied = lasting ? copied === text : isFresh

  return (
    <BusyButton
      className={className}
      disabled={disabled}
      icon={isCopied ? <Check size={16} aria-hidden /> : <Copy size={16} aria-hidden />}
      onClick={async () => {
        if (!(await copyText(text))) return
        setCopied(text)
        showFresh()
      }}
    >
      {isCopied ? copiedLabel : label}
    </BusyButton>
  )
}
