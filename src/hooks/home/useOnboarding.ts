import { useEffect, useRef, useState } from 'react';
import { type OnboardingStep, onboardingSteps, setsUpBusiness } from '@/domain/home/onboarding';
import type { Identifier } from '@/domain/identifier';
import type { TenantUser } from '@/domain/session/session';
import { useSession } from '@/hooks/session/useSession';
import { keyValueStore } from '@/platform/keyValueStore';
import { frontendBaseUrl } from '@/services/core/addresses/webAddresses';
import { findSetUpRecords } from '@/services/home/onboarding.service';
import { useAuthStore } from '@/stores/session/useAuthStore';

/** Stored for each user of each business, and kept when the session ends. */
const dismissalKey = ({ tenantId, id }: TenantUser) => `onboarding_dismissed_${tenantId}_${id}`;

/** Stored for all users of a business or branch: once it is set up, no more checks are needed. */
const completionKey = ({ tenantId }: TenantUser, branch: Identifier | null) =>
  `onboarding_complete_${tenantId}_${branch ?? 'main'}`;

/**
 * The state of the guide for new businesses. It only opens automatically if all steps could be checked and
 * one is incomplete, so that established businesses never see it because of an error.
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
    // A check that is still running would open it again.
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
    /** The first check hasn't finished yet. */
    loading: isAsked && !hasRun,
    setCurrentStepIndex,
    nextStep: () => setCurrentStepIndex(currentStepIndex + 1),
    previousStep: () => setCurrentStepIndex(currentStepIndex - 1),
    /** Only for now: the guide returns while steps are incomplete. */
    closeModal: close,
    /** Permanently, for this user of this business on this phone. */
    async dismissOnboardingPermanently() {
      // If it can't be stored, the guide just appears again.
      if (user) await keyValueStore.setItem(dismissalKey(user), 'true').catch(() => undefined);
      close();
    },
  };
}

export type Onboarding = ReturnType<typeof useOnboarding>;
