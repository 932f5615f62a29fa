/**
 * A text as a cell. Anybody may name a network: a line break in a name would tear its row apart, and
 * a spreadsheet would run a name that begins like a formula; an apostrophe makes it text.
 */
export const quoteCsv = (text: string) =>
  quoteFormula(text.replace(/\r\n|[\r\n\u2028\u2029]/g, ' ').replace(/^(?=[=+@-])/, "'"));

/** A formula of the app's own, which the spreadsheet is to run. */
export const quoteFormula = (formula: string) => `"${formula.replaceAll('"', '""')}"`;

/** A text such as a phone's model, as part of a file's name. */
export const fileNamePart = (text: string) => text.replace(/[^A-Za-z0-9-]/g, '-');
