import type { ComponentProps } from 'react'

interface FileInputProps extends Omit<ComponentProps<'input'>, 'type' | 'hidden' | 'onChange'> {
  onFiles: (files: File[]) => void
}

/** The browser's own choice of files, which a button opens with `click()`. */
export function FileInput({ onFiles, ...input }: FileInputProps) {
  return (
    <input
      type="file"
      hidden
      onChange={({ target }) => {
        const files = Array.from(target.files ?? [])
        // The same file can then be chosen again.
        target.value = ''
        if (files.length > 0) onFiles(files)
      }}
      {...input}
    />
  )
}
