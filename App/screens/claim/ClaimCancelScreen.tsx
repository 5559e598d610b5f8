import {ClaimCancel} from 'App/components/claim/ClaimCancel';
import {UserForm} from 'App/components/forms/UserForm';
import type {ScreenProps} from 'App/navigation/screen';

const ClaimCancelScreen = ({navigation, route}: ScreenProps<'ClaimCancel'>) => (
  <UserForm>
    <ClaimCancel claimId={route.params.claimId} onCancelled={navigation.goBack} />
  </UserForm>
);

export default ClaimCancelScreen;
