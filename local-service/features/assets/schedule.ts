import { dayOf } from '../../http/lists';
import { Refusal } from '../../http/refusal';
import { newId } from '../../ids';
import { type Place, placesOf, type World } from '../../world';
import { adjustAsset, NOBODY, nextContribution } from './assets';
import type { Asset } from './records';

const HOUR = 60 * 60 * 1000;

/** Makes the due contributions of all businesses every hour. Returns a function to stop it. */
export function scheduleContributions(world: World): () => void {
  const timer = setInterval(() => {
    for (const place of [...world.businesses.values()].flatMap(placesOf)) runContributions(place);
  }, HOUR);
  return () => clearInterval(timer);
}

/** A contribution that can't be paid stays due, and is retried in each run. */
export function runContributions(place: Place, at = new Date()): void {
  for (const asset of place.assets.values()) {
    const { is_auto_contribute, next_contribution_date: due, contribution_amount: amount } = asset;
    if (!is_auto_contribute || asset.status === 'sold' || !amount || !due || due > dayOf(at)) continue;
    const contribution = { amount, description: 'Automatic contribution' };
    try {
      adjustAsset(place, asset, { adjustment_type: 'contribution', ...contribution }, { by: NOBODY, at });
      asset.next_contribution_date = nextContribution(asset, at);
    } catch (failure) {
      if (!(failure instanceof Refusal)) throw failure;
      noteFailure(place, asset, { ...contribution, error_message: failure.message }, at);
    }
  }
}

/** At most once a day. */
function noteFailure(
  place: Place,
  asset: Asset,
  failure: { amount: number; description: string; error_message: string },
  at: Date,
): void {
  const noted = place.assetContributions.some(
    (entry) =>
      entry.assetId === asset.id && entry.error_message && dayOf(new Date(entry.createdAt)) === dayOf(at),
  );
  if (noted) return;
  const entry = { id: newId(), assetId: asset.id, ...failure, ...NOBODY, createdAt: at.toISOString() };
  place.assetContributions.push(entry);
}
