import {ClaimCancel} from 'App/components/claim/ClaimCancel';
import {UserForm} from 'App/components/forms/UserForm';
import type {ScreenProps} from 'App/navigation/screen';

const ClaimCancelScreen = ({navigation, route}: ScreenProps<'ClaimCancel'>) => (
  <UserForm>
    <ClaimCancel {...route.params} onCancelled={navigation.goBack} />
  </UserForm>
);

export default ClaimCancelScreen;
