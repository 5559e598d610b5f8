import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {UserRecord} from 'App/api/records/user';
import {FormMessage} from 'App/components/forms/FormMessage';
import {useSubmit} from 'App/components/forms/useSubmit';
import {Avatar} from 'App/components/profile/Avatar';
import {useFilePicking} from 'App/components/ui/files/useFilePicking';
import {Loader} from 'App/components/ui/loading/Loader';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {flattenErrors, toMessage} from 'App/helpers/server/errors';
import type {PhotoSource} from 'App/platform/files/filePicker';
import type {FormCallbacks} from 'App/store/formCallbacks';
import {personalDataActions} from 'App/store/personalData';
import {stuffActions} from 'App/store/stuff';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';

const SIZE = 200;
const PHOTO = {frame: {width: SIZE, height: SIZE, isCircle: true}, maxSize: SIZE};

const usePhotoRequest = () => {
  const dispatch = useAppDispatch();
  const {send, isSending} = useSubmit({failureAfterLeaving: {message: 'Фото профиля не изменено'}});
  const [newPhoto, setNewPhoto] = useState<string>();
  const [error, setError] = useState('');

  const change = (dispatchRequest: (reply: FormCallbacks<void>) => void) => {
    setError('');
    send<void>(dispatchRequest, {
      onSuccess: () => setNewPhoto(undefined),
      onFailure: errors => {
        const [message = ''] = Object.values(flattenErrors(errors)).map(toMessage);
        IvuAnalytics.downloadProfilePhoto('error', message);
        setNewPhoto(undefined);
        setError(message);
      },
    });
  };
  const upload = (photoUri: string) =>
    change(reply => {
      setNewPhoto(photoUri);
      dispatch(personalDataActions.changeProfilePhotoRequest({photoUri, ...reply}));
    });
  const remove = () =>
    change(reply => dispatch(personalDataActions.deleteProfilePhotoRequest(reply)));
  return {newPhoto, error, isSending, upload, remove};
};

type PhotoMenu = {
  hasPhoto: boolean;
  upload: (photoUri: string) => void;
  remove: () => void;
};

/**
 * Returns a function that opens a menu to take, choose or delete a photo. Render `editor`, where
 * the user crops the photo.
 */
const usePhotoMenu = ({hasPhoto, upload, remove}: PhotoMenu) => {
  const dispatch = useAppDispatch();
  const {addPhotos, editor} = useFilePicking({limit: 1, customOptions: PHOTO}, ([photo]) => {
    if (photo?.path) {
      upload(photo.path);
    }
  });

  const pick = (analyticsAction: string, source: PhotoSource) => () => {
    IvuAnalytics.downloadProfilePhoto(analyticsAction);
    addPhotos(source);
  };
  const askToDelete = () => {
    IvuAnalytics.downloadProfilePhoto('delete');
    dispatch(
      stuffActions.showSwipeModal('Confirmation', {
        title: 'Удалить фото?',
        buttonTitle: 'Оставить',
        secondButtonTitle: 'Удалить',
        onSecondPress: remove,
      }),
    );
  };
  const openMenu = () => {
    IvuAnalytics.downloadProfilePhoto('click');
    dispatch(
      stuffActions.showSwipeModal('Picker', {
        titleModal: 'Фото профиля',
        pickerData: {
          type: 'profilePhoto',
          actions: {
            takePhoto: pick('make', 'camera'),
            choosePhoto: pick('choose', 'library'),
            remove: hasPhoto ? askToDelete : undefined,
          },
        },
      }),
    );
  };
  return {openMenu, editor};
};

export const ProfilePhoto = ({user: {name, photo_url}}: {user: UserRecord}) => {
  const styles = useStyles();
  const {newPhoto, error, isSending, upload, remove} = usePhotoRequest();
  const {openMenu, editor} = usePhotoMenu({hasPhoto: !!photo_url, upload, remove});

  return (
    <View>
      <View style={styles.row}>
        <View>
          <Avatar name={name} photo={newPhoto ?? photo_url} />
          {isSending && <Loader size={20} style={styles.loader} darkStyle={styles.loader} />}
        </View>
        <View style={ApplicationStyles.flex}>
          <FText style={styles.name} numberOfLines={1}>
            {name}
          </FText>
          <TouchableOpacity
            disabled={isSending}
            onPress={openMenu}
            accessibilityRole="button"
            accessibilityLabel="Загрузить фото"
            testID="profilePhoto"
          >
            <FText style={styles.link}>
              {photo_url ? 'Изменить фото профиля' : 'Загрузить фото профиля'}
            </FText>
          </TouchableOpacity>
        </View>
      </View>
      <FormMessage message={error} />
      {editor}
    </View>
  );
};

const useStyles = themed(theme => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 16},
  name: {...Fonts.type.bold16, marginBottom: 4, color: theme.isDarkMode ? Colors.white : undefined},
  link: {...Fonts.type.base14, color: theme.accent},
  loader: {
    ...StyleSheet.absoluteFill,
    borderRadius: 32,
    backgroundColor: Colors.black38,
  },
}));
