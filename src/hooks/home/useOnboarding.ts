import { useEffect, useRef, useState } from 'react';
import { type OnboardingStep, onboardingSteps, setsUpBusiness } from '@/domain/home/onboarding';
import type { Identifier } from '@/domain/identifier';
import type { TenantUser } from '@/domain/session/session';
import { useSession } from '@/hooks/session/useSession';
import { keyValueStore } from '@/platform/keyValueStore';
import { frontendBaseUrl } from '@/services/core/addresses/webAddresses';
import { findSetUpRecords } from '@/services/home/onboarding.service';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** Kept for each user of each business, and outlives the session. */
const dismissalKey = ({ tenantId, id }: TenantUser) => `onboarding_dismissed_${tenantId}_${id}`;

/** Kept for all users of a business or branch: once it is set up, there is nothing left to ask. */
const completionKey = ({ tenantId }: TenantUser, branch: Identifier | null) =>
  `onboarding_complete_${tenantId}_${branch ?? 'main'}`;

/**
 * What the guide for new businesses shows, and whether it is open. It opens by itself only when the service has
 * answered for every step and one is still to be done: an established business never sees it because of a failure.
 */
export function useOnboarding() {
  const user = useAuthStore((state) => state.user);
  const token = useAuthStore((state) => state.token);
  const { role, isBranch, subLocationId } = useSession();
  const [hasRun, setHasRun] = useState(false);
  const [steps, setSteps] = useState<OnboardingStep[]>([]);
  const [currentStepIndex, setIndex] = useState(0);
  const [isModalOpen, setIsModalOpen] = useState(false);
  const newestRun = useRef(0);
  const isAsked = Boolean(user && token) && setsUpBusiness(role, isBranch);

  useEffect(() => {
    if (!isAsked || !user) return;
    const mine = ++newestRun.current;
    const isNewest = () => mine === newestRun.current;
    async function run(about: TenantUser) {
      const complete = completionKey(about, subLocationId);
      const kept = [dismissalKey(about), complete].map((key) => keyValueStore.getItem(key).catch(() => null));
      if ((await Promise.all(kept)).includes('true')) return;
      const findings = await findSetUpRecords(about.tenantId, subLocationId);
      if (!isNewest()) return;
      const found = onboardingSteps(findings, frontendBaseUrl);
      const firstOpen = found.findIndex((step) => !step.isCompleted);
      if (firstOpen < 0) keyValueStore.setItem(complete, 'true').catch(() => undefined);
      setSteps(found);
      setIndex(Math.max(0, firstOpen));
      if (firstOpen >= 0 && !Object.values(findings).includes(null)) setIsModalOpen(true);
    }
    run(user).finally(() => {
      if (isNewest()) setHasRun(true);
    });
    return () => {
      newestRun.current += 1;
    };
  }, [isAsked, user, subLocationId]);

  const completedCount = steps.filter((step) => step.isCompleted).length;
  const setCurrentStepIndex = (index: number) => setIndex(Math.min(Math.max(0, index), steps.length - 1));
  function close() {
    // A look that is still under way would open it again.
    newestRun.current += 1;
    setIsModalOpen(false);
  }
  return {
    steps,
    completedCount,
    totalCount: steps.length,
    allCompleted: steps.length > 0 && completedCount === steps.length,
    /** In per cent. */
    progress: (completedCount / (steps.length || 1)) * 100,
    currentStepIndex,
    isModalOpen,
    /** The first look at what is there hasn't ended yet. */
    loading: isAsked && !hasRun,
    setCurrentStepIndex,
    nextStep: () => setCurrentStepIndex(currentStepIndex + 1),
    previousStep: () => setCurrentStepIndex(currentStepIndex - 1),
    /** For now: the guide comes back while steps are open. */
    closeModal: close,
    /** For good, for this user of this business on this phone. */
    async dismissOnboardingPermanently() {
      // Where the phone can't keep it, the guide only comes back.
      if (user) await keyValueStore.setItem(dismissalKey(user), 'true').catch(() => undefined);
      close();
    },
  };
}

export type Onboarding = ReturnType<typeof useOnboarding>;
