export { PlaceholderScreen as default } from '@/components/ui/screen/PlaceholderScreen';
