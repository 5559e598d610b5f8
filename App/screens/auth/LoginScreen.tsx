import type {BlockRecord} from 'App/api/records/block';
import {BlockPage} from 'App/components/blocks/BlockPage';
import {ServerBlocks} from 'App/components/blocks/ServerBlocks';
import {useBlockPage} from 'App/components/blocks/useBlockPage';
import {FormMessage} from 'App/components/forms/FormMessage';
import {FormPage} from 'App/components/forms/FormPage';
import {useForm} from 'App/components/forms/useForm';
import {RetryButton} from 'App/components/ui/empty/RetryButton';
import {useAppDispatch, useAppSelector} from 'App/helpers/hooks/store';
import {toText} from 'App/helpers/server/coerce';
import {getProviders} from 'App/helpers/user/providers';
import type {ScreenProps} from 'App/navigation/screen';
import {userActions} from 'App/store/user';
import {View} from 'react-native';
import {OverridesNotice} from './OverridesNotice';
import {useCloseOnSignIn} from './useCloseOnSignIn';

const FIELDS = ['Input', 'PasswordInput'];

const isField = ({component}: BlockRecord) => FIELDS.includes(String(component));

const isSubmit = ({component, props}: BlockRecord) =>
  component === 'Button' && props?.id === 'login';

/** Returns the initial values of the fields. The server may have filled in some. */
const getInitial = (blocks: BlockRecord[]) => {
  const values: {entity: string; password: string; [name: string]: string} = {
    entity: '',
    password: '',
  };
  for (const {props} of blocks.filter(isField)) {
    values[toText(props?.name)] = toText(props?.value);
  }
  return values;
};

const removeSocialLoginHeading = (blocks: BlockRecord[]) =>
  blocks.filter(({component}, index) => {
    const isHeading = component === 'Text' && blocks[index + 1]?.component === 'SocialLogin';
    return !isHeading;
  });

/**
 * Splits the blocks where the error message of the form appears: above the submit button, or above
 * the last block if the server has sent no button.
 */
const splitAtMessage = (blocks: BlockRecord[]) => {
  const submitIndex = blocks.findIndex(isSubmit);
  const index = submitIndex === -1 ? blocks.length - 1 : submitIndex;
  return {above: blocks.slice(0, index), below: blocks.slice(index)};
};

/**
 * Renders the server's blocks. The fields and the submit button among them get their props from
 * `useForm`.
 */
const LoginForm = ({blocks}: {blocks: BlockRecord[]}) => {
  const dispatch = useAppDispatch();
  const {getField, message, button} = useForm({
    initial: getInitial(blocks),
    required: ['entity', 'password'],
    send: (values, reply) => dispatch(userActions.loginRequest({...values, ...reply})),
  });
  const getHostProps = (record: BlockRecord) => {
    if (isField(record)) {
      return getField(toText(record.props?.name));
    }
    return isSubmit(record) ? button : undefined;
  };
  const hasNoProviders = useAppSelector(
    ({stuff}) => !!stuff.socialNetworks && getProviders(stuff.socialNetworks).length === 0,
  );
  // Hide the heading for signing in with a social network if there is none to choose.
  const visibleBlocks = hasNoProviders ? removeSocialLoginHeading(blocks) : blocks;
  const {above, below} = splitAtMessage(visibleBlocks);
  return (
    <FormPage testID="screenLogin">
      <View>
        <ServerBlocks records={above} getHostProps={getHostProps} />
        <FormMessage message={message} reservesSpace />
        <ServerBlocks records={below} getHostProps={getHostProps} />
      </View>
    </FormPage>
  );
};

/**
 * Server-driven login form. After the login, the user continues with the action that required it.
 */
const LoginScreen = ({navigation, route}: ScreenProps<'Login'>) => {
  const page = useBlockPage({name: 'Login'});
  useCloseOnSignIn(navigation, route.params);
  return (
    <>
      <OverridesNotice onReset={page.load} />
      {page.blocks?.length ? (
        <LoginForm blocks={page.blocks} />
      ) : (
        <BlockPage page={page} empty={<RetryButton onPress={page.load} />} />
      )}
    </>
  );
};

export default LoginScreen;
