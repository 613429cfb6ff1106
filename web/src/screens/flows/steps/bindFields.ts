/** `bindFields(group, onChange)('title')` returns the props of the input for `title`. */
export const bindFields =
  <Group extends object>(group: Group, onChange: (group: Group) => void) =>
  <Key extends keyof Group>(key: Key) => ({
    value: group[key],
    onChange: (value: Group[Key]) => onChange({ ...group, [key]: value }),
  })
