import type { ComponentProps } from 'react'

interface FileInputProps extends Omit<ComponentProps<'input'>, 'type' | 'hidden' | 'onChange'> {
  onFiles: (files: File[]) => void
}

/** A hidden file input. A button opens it with `click()`. */
export function FileInput({ onFiles, ...input }: FileInputProps) {
  return (
    <input
      type="file"
      hidden
      onChange={({ target }) => {
        const files = Array.from(target.files ?? [])
        // Without this, choosing the same file again triggers no change event.
        target.value = ''
        if (files.length > 0) onFiles(files)
      }}
      {...input}
    />
  )
}
