/*
 * Shows the placeholders for empty screens, one type per variant. `Sample` supplies no-op handlers
 * for the main, login and sign-up actions, so a variant gives just its type and what is special to
 * it.
 */
import {EmptyData} from 'App/components/ui/empty/EmptyData';
import type {EmptyDataType} from 'App/components/ui/empty/emptyTypes';
import {renderGap} from 'App/components/ui/empty/renderGap';
import type {ReactNode} from 'react';
import {noop} from '../helpers/action';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'EmptyData', args: storyStyles.flex} satisfies StoryFile;

/**
 * `Sample` spreads these props straight into `EmptyData`, so their names have to match the names
 * used there.
 */
type SampleProps = {type: EmptyDataType; discounTitle?: string; footer?: ReactNode};

const Sample = (props: SampleProps) => (
  <EmptyData {...props} onPress={noop} handleLoginPress={noop} handleSignUpPress={noop} />
);

/**
 * The footer stacks two gaps, one made without an argument and one with `true`, so that they can
 * be compared. The fragment groups them into one node.
 */
export const Cart = () => (
  <Sample
    type="cart"
    footer={
      <>
        {renderGap()}
        {renderGap(true)}
      </>
    }
  />
);
export const Search = () => <Sample type="search" />;
export const Profile = () => <Sample type="profile" />;
export const Wish = () => <Sample type="wish" />;
export const Comparison = () => <Sample type="comparison" />;
export const Promotion = () => <Sample type="emptyPromotion" discounTitle="Чёрная пятница" />;
export const Assembling = () => <Sample type="assembling" />;
export const LegalEntity = () => <Sample type="legalEntityCategory" />;
export const UserQuestions = () => <Sample type="userQuestions" />;
