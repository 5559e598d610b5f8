/*
 * Shows two credit lines with different contact numbers, limits and start dates, the later date
 * first, and a pay handler that runs an action.
 */
import {CreditLines} from 'App/screens/payment/CreditLines';
import {action} from '../helpers/action';
import type {StoryFile} from '../helpers/story';

export default {title: 'CreditLines'} satisfies StoryFile;

export const Regular = () => (
  <CreditLines
    lines={[
      {contact_number: 'a', limit: 250000, start_date: '2026-02-17'},
      {contact_number: 'b', limit: 1200000, start_date: '2025-11-03'},
    ]}
    onPay={action('onPay')}
  />
);
