import {ClaimCancel} from 'App/components/claim/ClaimCancel';
import {ProtectedForm} from 'App/components/forms/ProtectedForm';
import type {ScreenProps} from 'App/navigation/screen';

const ClaimCancelScreen = ({navigation, route}: ScreenProps<'ClaimCancel'>) => (
  <ProtectedForm>
    <ClaimCancel {...route.params} onCancelled={navigation.goBack} />
  </ProtectedForm>
);

export default ClaimCancelScreen;
