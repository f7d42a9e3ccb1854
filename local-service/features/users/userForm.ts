import { type Body, oneOf, optionalText, Refusal, requiredText } from '../../http/refusal';
import { ROLES } from '../session/records';
import type { Profile, UserInput } from './staff';

/** The profile's fields in the body, and no others. */
export function readProfile(body: Body): Partial<Profile> {
  const profile: Partial<Profile> = {};
  if ('fName' in body) profile.fName = requiredText(body, 'fName', 'First name');
  if ('lName' in body) profile.lName = requiredText(body, 'lName', 'Last name');
  for (const field of ['phone', 'country', 'state', 'city', 'address'] as const) {
    if (field in body) profile[field] = optionalText(body, field) ?? '';
  }
  return profile;
}

/** The user's fields in the body, except for the place, which can't be changed. */
export function readChanges(body: Body): Partial<UserInput> {
  const changes: Partial<UserInput> = readProfile(body);
  if ('email' in body) changes.email = readEmail(body);
  if ('tenantUserRole' in body) changes.tenantUserRole = readRole(body);
  if (typeof body.isActive === 'boolean') changes.isActive = body.isActive;
  if (typeof body.isVerified === 'boolean') changes.isVerified = body.isVerified;
  if (typeof body.password === 'string') changes.password = body.password;
  return changes;
}

export function readNewUser(body: Body): UserInput {
  return {
    fName: requiredText(body, 'fName', 'First name'),
    lName: requiredText(body, 'lName', 'Last name'),
    email: readEmail(body),
    tenantUserRole: readRole(body),
    password: '',
    phone: '',
    country: '',
    state: '',
    city: '',
    address: '',
    isActive: true,
    isVerified: false,
    ...readChanges(body),
  };
}

const readRole = (body: Body) => oneOf(body, 'tenantUserRole', ROLES, 'Role');

function readEmail(body: Body): string {
  const email = requiredText(body, 'email', 'Email');
  if (!/^\S+@\S+\.\S+$/.test(email)) throw new Refusal(400, `${email} is not an email address`);
  return email;
}
