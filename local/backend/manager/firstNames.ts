/**
 * First names that many people have and that are no word of either language. So they are found in small letters too:
 * "anna" can only be somebody, while "oliver" are olives, and "per", "may" or "lisa" can be anything.
 */
export const FIRST_NAMES = new Set(
  (
    'adam agnes albin alexander alexandra ali alice alicia alva amanda amelia amina anders andreas ' +
    'anette anita ann anna anneli annika anton arvid astrid barbro benjamin birgitta camilla carina ' +
    'carl caroline cecilia charlotte christer christina christopher daniel david eleonora elias elin ' +
    'elisabeth ella ellen elsa emelie emil emilia emily emma erik eva fatima felicia felix filip ' +
    'fredrik frida gabriel george gunilla gunnar gustav göran hanna hannah helena henrik hugo hussein ' +
    'håkan ida ingrid isabella isabelle jacob jakob james jennifer jenny jens jessica joakim johan ' +
    'johanna john jonas jonathan josefin josefine julia jörgen karin katarina kent kerstin kevin ' +
    'kristina lars laura leif lennart louise lovisa lucas ludvig lukas magnus maja malin marcus ' +
    'margareta maria marianne marie martin mary mathias matilda matthew mattias michael mikael moa ' +
    'mohamed mohammed monika natalie nathalie nils olivia olof oscar oskar patrik paul petra pia rasmus ' +
    'rebecca rickard robert roger sandra sara sarah sebastian simon sofia sofie sophia sophie stefan ' +
    'susanne sven theodor therese thomas tobias tomas ulf ulla ulrika victor victoria viktor viktoria ' +
    'vincent wilhelm william yasmin yvonne zahra åsa örjan'
  ).split(' '),
)
