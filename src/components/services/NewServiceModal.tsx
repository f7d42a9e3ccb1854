import { useLocalSearchParams } from 'expo-router';
import { LoadingView } from '@/components/ui/screen/LoadingView';
import { FailureView } from '@/components/ui/screen/NetworkError';
import { Sheet } from '@/components/ui/sheets/Sheet';
import { useEditedService } from '@/hooks/services/useServices';
import { useSheetRoute } from '@/hooks/ui/useSheetRoute';
import { ServiceForm } from './ServiceForm';

/** The service form as a screen. With `serviceId` it edits that service, once it is loaded. */
export function NewServiceModal() {
  const { serviceId } = useLocalSearchParams<{ serviceId?: string }>();
  const { isOpen, close } = useSheetRoute('/(screens)/services');
  const { data, failure, isLoading, reload } = useEditedService(serviceId || undefined);
  if (!isOpen) return null;
  if (!serviceId || data) return <ServiceForm service={data} onClose={close} />;
  return (
    <Sheet title="Edit Service" onClose={close}>
      {failure ? (
        <FailureView {...failure} onRetry={reload} isLoading={isLoading} />
      ) : (
        <LoadingView text="Loading service..." />
      )}
    </Sheet>
  );
}
