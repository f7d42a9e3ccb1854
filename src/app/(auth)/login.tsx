// The first screen of whoever isn't signed in: part of the start script, so that it needs no second request.
export { LoginScreen as default } from '@/components/session/LoginScreen';
