/**
 * Lists the ids of the standard contact fields and their labels in six languages. A label's key is
 * `contacts.field.` followed by the id, so `phone` has its label under `contacts.field.phone`. The
 * types here don't tie the two together: a new id compiles without any label, so it must be added
 * to each language by hand. Renaming an id means renaming its label keys too.
 */
export const STANDARD_FIELDS = ['first_name', 'last_name', 'birthday', 'phone'] as const

/** The labels that these fields get when the client or an import creates them. */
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
