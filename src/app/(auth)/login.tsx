// The first screen without a session, so it is part of the initial script.
export { LoginScreen as default } from '@/components/session/LoginScreen';
