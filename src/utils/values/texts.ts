/** With its first letter a capital, and the rest as it is. */
export const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** "pos deposit" is "Pos Deposit". */
export const capitalizeWords = (text: string) => text.split(' ').map(capitalize).join(' ');
