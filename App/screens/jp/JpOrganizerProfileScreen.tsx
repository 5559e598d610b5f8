import {getAuthDialogAction} from 'App/components/auth/getAuthDialogAction';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {extractButton} from 'App/components/blocks/extractButton';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {FormMessage} from 'App/components/forms/FormMessage';
import {useForm} from 'App/components/forms/useForm';
import {Button} from 'App/components/ui/buttons/Button';
import {BottomBar} from 'App/components/ui/layout/BottomBar';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/coerce';
import type {ScreenProps} from 'App/navigation/screen';
import {usePageTitle} from 'App/navigation/usePageTitle';
import {jpActions} from 'App/store/jp';
import {selectUser} from 'App/store/user';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {View} from 'react-native';

/** Profile of an organiser of joint purchases. The user can make them their default organiser. */
const JpOrganizerProfileScreen = ({navigation, route}: ScreenProps<'JpOrganizerProfile'>) => {
  const {jpOrganizerId} = route.params;
  const dispatch = useAppDispatch();
  const isSignedIn = !!useAppSelector(selectUser);
  const blockPage = useBlockPage({name: 'OrganizerProfile', organizerId: jpOrganizerId});
  const {page, button} = extractButton(blockPage);
  usePageTitle(navigation, page);
  // Only the profile of the user's default organiser has a subtitle.
  const isDefault = !!page.subtitle;
  const form = useForm({
    initial: {},
    send: (_nothing, reply) => {
      const organizerId = isDefault ? null : jpOrganizerId;
      dispatch(jpActions.setDefaultJpOrganizerRequest({organizerId, ...reply}));
    },
    onSuccess: () => void page.load(),
  });
  const press = () =>
    isSignedIn
      ? form.submit()
      : getAuthDialogAction('Чтобы выбрать организатора, войдите или зарегистрируйтесь');
  return (
    <View style={ApplicationStyles.flex}>
      <BlockPage page={page} testID="organizerProfile" />
      {!!button && (
        <BottomBar>
          <FormMessage message={form.message} />
          <Button {...form.button} type="primaryM" title={toText(button.label)} onPress={press} />
        </BottomBar>
      )}
    </View>
  );
};

export default JpOrganizerProfileScreen;
