/** `onChange` of a field passes on the whole group, not only the changed field. */
export const bindFields =
  <Group extends object>(group: Group, onChange: (group: Group) => void) =>
  <Key extends keyof Group>(key: Key) => ({
    value: group[key],
    onChange: (value: Group[Key]) => onChange({ ...group, [key]: value }),
  })
