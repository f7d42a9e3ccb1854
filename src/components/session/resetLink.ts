import type { UserType } from '@/domain/session/session';

type Params = Record<string, string | string[] | undefined>;

/** The parameters of the link in the reset mail. Older mails have other names for them. */
export function readResetLink(params: Params): { email: string; token: string; userType: UserType } {
  const first = (...names: string[]) => names.map((name) => [params[name]].flat()[0]).find(Boolean) ?? '';
  const kind = first('type', 'userType');
  return {
    email: first('userEmail', 'email'),
    token: first('token', 'resetToken'),
    userType: kind === 'sub' || kind === 'sublocation' ? 'sub' : 'main',
  };
}
