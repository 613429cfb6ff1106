import type { ReactNode } from 'react'

interface PressedTabsProps<Value> {
  /** Read by screen readers, not shown. */
  label?: string
  value: Value
  tabs: readonly { value: Value; text: ReactNode }[]
  className?: string
  onChange: (value: Value) => void
}

export function PressedTabs<Value extends string | number>({
  label,
  value,
  tabs,
  className = '',
  onChange,
}: PressedTabsProps<Value>) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's background does not scroll with its tabs.
    <div role="group" className={`bm-tabs ${className}`} aria-label={label}>
      {tabs.map((tab) => (
        <button
          key={tab.value}
          type="button"
          className="bm-tab"
          aria-pressed={tab.value === value}
          onClick={() => onChange(tab.value)}
        >
          {tab.text}
        </button>
      ))}
    </div>
  )
}
