const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/** The rules of a password, in the order in which they are checked. Only ASCII letters and digits count. */
const PASSWORD_RULES = [
  { isMet: (password: string) => password.length >= 8, name: 'length' },
  { isMet: (password: string) => /[A-Z]/.test(password), name: 'capital' },
  { isMet: (password: string) => /[a-z]/.test(password), name: 'small' },
  { isMet: (password: string) => /[0-9]/.test(password), name: 'digit' },
] as const;

export type PasswordRule = (typeof PASSWORD_RULES)[number]['name'];

export function brokenPasswordRule(password: string): PasswordRule | null {
  return PASSWORD_RULES.find(({ isMet }) => !isMet(password))?.name ?? null;
}

/** 25 points for each rule that is met. */
export function passwordStrength(password: string): number {
  return PASSWORD_RULES.filter(({ isMet }) => isMet(password)).length * 25;
}

export function isValidEmail(text: string): boolean {
  return EMAIL.test(text);
}
