export { PlaceholderScreen as default } from '@/components/ui/PlaceholderScreen';
