import {createNativeStackNavigator} from '@react-navigation/native-stack';
import {ForgotPasswordScreen} from '../../account/sign-in/ForgotPasswordScreen';
import {LoginScreen} from '../../account/sign-in/LoginScreen';
import {OtpScreen} from '../../account/sign-in/OtpScreen';
import {ResetScreen} from '../../account/sign-in/ResetScreen';
import {SignUpScreen} from '../../account/sign-in/SignUpScreen';
import type {AuthStackParams} from '../../routes';

const Stack = createNativeStackNavigator<AuthStackParams>();

/** What people without an account on this phone see. */
export function AuthStack() {
  return (
    <Stack.Navigator initialRouteName="Login" screenOptions={{headerShown: false}}>
      <Stack.Screen name="Login" component={LoginScreen} options={{title: 'Log in'}} />
      <Stack.Screen name="Register" component={SignUpScreen} options={{title: 'Sign up'}} />
      <Stack.Screen
        name="Forgot"
        component={ForgotPasswordScreen}
        options={{title: 'Forgot Password'}}
      />
      <Stack.Screen name="Reset" component={ResetScreen} options={{title: 'Reset Password'}} />
      <Stack.Screen name="OTP" component={OtpScreen} options={{title: 'OTPassword'}} />
    </Stack.Navigator>
  );
}
