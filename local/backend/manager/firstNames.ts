/**
 * First names that many people have and that are no word of either language. So they are found in small letters too:
 * "anna" can only be somebody, and "bo", "saga" or "mark" can be anything.
 */
export const FIRST_NAMES = new Set(
  (
    'adam agnes albin alexander alexandra ali alice alicia alva amanda amelia amina anders andreas ' +
    'anette anita ann anna anneli annika anton arvid astrid barbro benjamin birgitta camilla carina ' +
    'carl caroline cecilia charlotte christer christina christopher daniel david ebba eleonora elias ' +
    'elin elisabeth ella ellen elsa emelie emil emilia emily emma erik eva fatima felicia felix filip ' +
    'fredrik frida gabriel george gunilla gunnar gustav hanna hannah harry helena henrik hugo hussein ' +
    'ida ingrid isabella isabelle jacob jakob james jennifer jenny jens jessica joakim johan johanna ' +
    'john jonas jonathan josefin josefine julia karin katarina kent kerstin kevin kristina lars laura ' +
    'leif lena lennart linda lisa louise lovisa lucas ludvig lukas magnus maja malin marcus margareta ' +
    'maria marianne marie martin mary mathias matilda matthew mattias michael mikael moa mohamed ' +
    'mohammed monika natalie nathalie nils oliver olivia olof oscar oskar patrik paul peter petra pia ' +
    'rasmus rebecca rickard robert roger sandra sara sarah sebastian simon sofia sofie sophia sophie ' +
    'stefan susanne sven theodor therese thomas tobias tomas ulf ulla ulrika victor victoria viktor ' +
    'viktoria vincent wilhelm william yasmin yvonne zahra'
  ).split(' '),
)
