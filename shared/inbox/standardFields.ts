/** What most businesses want to know of a person: the keys of the contact fields that have a meaning of their own. */
export const STANDARD_FIELDS = ['first_name', 'last_name', 'birthday', 'phone'] as const

/** What these fields are called, whether the client creates them or an import. */
export const STANDARD_FIELD_TEXTS = {
  en: {
    'contacts.field.birthday': 'Birthday',
    'contacts.field.first_name': 'First name',
    'contacts.field.last_name': 'Last name',
    'contacts.field.phone': 'Phone',
  },
  sv: {
    'contacts.field.birthday': 'Födelsedag',
    'contacts.field.first_name': 'Förnamn',
    'contacts.field.last_name': 'Efternamn',
    'contacts.field.phone': 'Telefon',
  },
  de: {
    'contacts.field.birthday': 'Geburtstag',
    'contacts.field.first_name': 'Vorname',
    'contacts.field.last_name': 'Nachname',
    'contacts.field.phone': 'Telefon',
  },
  fr: {
    'contacts.field.birthday': 'Anniversaire',
    'contacts.field.first_name': 'Prénom',
    'contacts.field.last_name': 'Nom',
    'contacts.field.phone': 'Téléphone',
  },
  es: {
    'contacts.field.birthday': 'Cumpleaños',
    'contacts.field.first_name': 'Nombre',
    'contacts.field.last_name': 'Apellidos',
    'contacts.field.phone': 'Teléfono',
  },
  pt: {
    'contacts.field.birthday': 'Aniversário',
    'contacts.field.first_name': 'Nome',
    'contacts.field.last_name': 'Sobrenome',
    'contacts.field.phone': 'Telefone',
  },
}
