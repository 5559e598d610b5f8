/*
 * Picks blocks of the sample profile page by component name.
 */
import type {ProfileBlock} from 'App/api/records/user';
import {profilePageResponses} from 'App/fixtures/responses/profilePage';

const blocks: ProfileBlock[] = profilePageResponses.getUserProfileData();

export const getProfileSamples = (component: string) =>
  blocks.filter(block => block.component === component);
/**
 * Rows are taken by position. Missing ones become empty objects or lists instead of failing on
 * import.
 */
const rows = getProfileSamples('RowBlock')[0]?.items ?? [];
export const orderRow = rows[0] ?? {};
export const promoRow = rows[1] ?? {};
export const supportRows = getProfileSamples('RowBlock')[2]?.items ?? [];
